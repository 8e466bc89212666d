import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { BackHandler, Text } from 'react-native';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { showAlert } from '~/platform/alert.web';
import { device } from '~/platform/device';
import { asked, emitted, holdClock, pass, world } from '~/test/world';
import { AlertView } from './AlertView.web';
import { Renewed } from './index';
import { lazyLayer } from './lazyLayer';
import { PermissionModal } from './PermissionModal';
import { PrivacyPolicyModal } from './privacy/PrivacyPolicyModal';

const consent = () => storage.get(cache.AGREE_PRIVATECY_POLICY);

describe('the first start', () => {
  const steps = ['loginModal:toggleVisible', 'upgradeSetting:show', 'agreement:agreed'] as const;
  const sent = () => steps.flatMap((name) => emitted(name).map(() => name));
  beforeEach(() => {
    render(<PrivacyPolicyModal />);
    act(() => msg.emit('privacy-policy-modal:visible', { showPrivacyModal: true }));
  });

  test('the agreement can be read, and is accepted once', async () => {
    session.needLogin = true;
    fireEvent.press(screen.getByText('《用户协议》'));
    screen.getByText('会员注册协议');
    fireEvent.press(screen.getByLabelText('返回'));
    expect(screen.queryByText('会员注册协议')).toBeNull();
    await waitFor(() => expect(world.sandbox.calls).toHaveLength(2));
    const agree = screen.getByText('我已阅读并同意');
    fireEvent.press(agree);
    fireEvent.press(agree);
    await waitFor(() => expect(screen.queryByText('温馨提示')).toBeNull());
    expect(await consent()).toBe('"p1"');
    expect(sent()).toEqual(steps);
  });

  test('opening a text that failed to load requests it again', async () => {
    world.sandbox.fail('/system/baseConfig', 'no connection', 1);
    await act(async () => msg.emit('privacy-policy-modal:visible', { showPrivacyModal: true }));
    const before = asked().length;
    fireEvent.press(screen.getByText('《隐私政策》'));
    expect(asked().length).toBe(before + 2);
    // Once it has loaded, it is not requested again.
    await act(async () => fireEvent.press(screen.getByLabelText('返回')));
    fireEvent.press(screen.getByText('《隐私政策》'));
    expect(asked().length).toBe(before + 2);
  });

  test('a refusal closes the app, which asks again at the next start', async () => {
    const leave = jest.spyOn(BackHandler, 'exitApp');
    fireEvent.press(screen.getByText('拒绝'));
    expect([leave.mock.calls.length, await consent(), sent()]).toEqual([1, null, []]);
  });
});

test.each([
  ['is refused', { code: 'K1', message: '暂时没有' }, 0, ['暂时没有']],
  ['hangs', 'no answer', 2_000, []],
] as const)('while the mall’s policy %s, the app’s own can be read and agreed to', async (_how, fault, wait, tips) => {
  holdClock();
  world.sandbox.fail('/privacypolicy/queryPrivacyPolicy/0', fault);
  render(<PrivacyPolicyModal />);
  await act(async () => msg.emit('privacy-policy-modal:visible', { showPrivacyModal: true }));
  const agree = () => act(async () => fireEvent.press(screen.getByText('我已阅读并同意')));
  if (wait) await agree();
  screen.getByText('温馨提示');
  await pass(wait);
  await agree();
  expect([screen.queryByText('温馨提示'), await consent(), world.tips]).toEqual([null, '""', tips]);
});

test('alerts in a browser come one after the other', () => {
  const answers: string[] = [];
  const ask = (title: string) => {
    const buttons = ['取消', '确定'].map((text) => ({ text, onPress: () => answers.push(title + text) }));
    act(() => showAlert({ title, buttons }));
  };
  render(<AlertView />);
  ask('删除');
  ask('退出');
  fireEvent.press(screen.getByText('确定'));
  expect(screen.queryByText('删除')).toBeNull();
  fireEvent.press(screen.getByText('取消'));
  expect([screen.queryByText('退出'), answers]).toEqual([null, ['删除确定', '退出取消']]);
});

test('a layer misses no event while it loads and renders', async () => {
  const taken: boolean[] = [];
  const Inside = () => {
    useEffect(() => msg.on('store-close:visible', (visible) => taken.push(visible)), []);
    return null;
  };
  const Layer = lazyLayer('store-close:visible', async () => Inside);
  render(<Layer />);
  // `act` renders nothing before its end.
  await act(async () => {
    msg.emit('store-close:visible', true);
    await new Promise((resolve) => setTimeout(resolve));
    msg.emit('store-close:visible', false);
  });
  expect(taken).toEqual([false]);
});

test('a layer that bars the way covers the app even if it can’t be loaded', async () => {
  holdClock();
  const load = jest.fn().mockRejectedValueOnce(new Error('no connection'));
  const Layer = lazyLayer(
    'store-close:visible',
    load.mockResolvedValue(() => <Text>隐私政策</Text>),
    { bars: true },
  );
  render(<Layer />);
  await act(async () => msg.emit('store-close:visible', true));
  expect(screen.toJSON()).not.toBeNull();
  await pass(3_000);
  screen.getByText('隐私政策');
});

test('a layer that fails to render leaves the others alone, and opens again with its next event', async () => {
  const Inside = () => {
    const [isOpen, setOpen] = useState<unknown>();
    useEffect(() => msg.on('store-close:visible', setOpen), []);
    return <Text>{(isOpen === 'nonsense' ? {} : String(isOpen)) as string}</Text>;
  };
  const Layer = lazyLayer('store-close:visible', async () => Inside);
  jest.spyOn(console, 'error').mockImplementation();
  render(
    <>
      <Text>下面的页面</Text>
      <Renewed Layer={Layer} />
    </>,
  );
  const open = (how: unknown) => act(async () => msg.emit('store-close:visible', how as boolean));
  await open('nonsense');
  screen.getByText('下面的页面');
  expect(world.tips).toEqual(['系统繁忙，请稍后再试']);
  await open(true);
  screen.getByText('true');
  jest.restoreAllMocks();
});

describe('a permission', () => {
  const ask = (more: Partial<Events['permission-modal:visible']>) => {
    const callback = jest.fn();
    act(() => msg.emit('permission-modal:visible', { type: 'camera', hasAuth: false, callback, ...more }));
    return callback;
  };
  beforeEach(() => {
    jest.replaceProperty(device, 'isAndroid', true);
    render(<PermissionModal />);
  });
  afterEach(() => jest.restoreAllMocks());

  test('that is already granted is not explained', () => {
    expect(ask({ hasAuth: true })).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('温馨提示')).toBeNull();
  });

  test('is explained first, and only the latest request goes on', () => {
    const first = ask({});
    const second = ask({ type: 'audio' });
    screen.getByText(/麦克风/);
    fireEvent.press(screen.getByText('确定'));
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
    expect(screen.queryByText('温馨提示')).toBeNull();
  });

  test('that is refused starts nothing', () => {
    const callback = ask({});
    fireEvent.press(screen.getByText('拒绝'));
    expect(callback).not.toHaveBeenCalled();
    expect(screen.queryByText('温馨提示')).toBeNull();
  });
});
