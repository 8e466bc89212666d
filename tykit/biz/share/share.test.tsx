import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Image } from 'expo-image';
import type { ComponentProps } from 'react';
import { session } from '~/core/session';
import { device } from '~/platform/device';
import { NOT_INSTALLED, type WeChatAuth } from '~/platform/wechatTypes';
import { asked, logIn, world } from '~/test/world';
import { creditedLink } from './creditedLink';
import { GoodsShareModal } from './GoodsShareModal';
import { suffixForShare } from './wechatShare';
import { wxLogin } from './wxAuth';

const mockWechat = {
  states: [] as string[],
  listeners: new Set<(answer: WeChatAuth) => void>(),
  shareImage: jest.fn(),
  error: '',
};
jest.mock('~/platform/wechat', () => ({
  wechat: {
    isInstalled: () => true,
    onAuth: (take: (answer: WeChatAuth) => void) => {
      mockWechat.listeners.add(take);
      return () => mockWechat.listeners.delete(take);
    },
    quickLogin: ({ state }: { state: string }, failed: (error: string) => void) => {
      mockWechat.states.push(state);
      if (mockWechat.error) failed(mockWechat.error);
    },
    shareImage: (...args: unknown[]) => mockWechat.shareImage(...args),
  },
}));
const mockSave = jest.fn(async (_address: string) => true);
jest.mock('~/platform/photoFiles', () => ({ saveToAlbum: (address: string) => mockSave(address) }));
const mockAllowed = jest.fn(async () => true);
jest.mock('~/platform/permissions', () => ({ hasPermissions: () => mockAllowed() }));
jest.mock('~/platform/capture', () => ({ captureView: async () => 'POSTER' }));

beforeEach(() => {
  mockWechat.shareImage.mockClear();
  mockWechat.error = '';
});

const goodsInfo = {
  goodsInfoId: '9001001',
  goodsId: '9001',
  storeId: 1000,
  companyInfoId: 1000,
  goodsInfoName: '绿茶',
};
const open = async (props: Partial<ComponentProps<typeof GoodsShareModal>> = {}) => {
  render(<GoodsShareModal goodsInfo={goodsInfo} {...props} />);
  await act(async () => undefined);
};
const ready = () => waitFor(() => expect(screen.getByText('长按识别')).toBeOnTheScreen());
const bodyOf = (path: string) => world.sandbox.calls.find(({ url }) => url === path)?.body;

describe('the poster has the code of the shared goods or group', () => {
  const PROGRAM = '/distribution/miniProgram-code/distributionMiniProgramQrCode';
  const skuId = goodsInfo.goodsInfoId;
  test.each([
    [{ shareType: 2, pointsGoodsId: 'p1' }, PROGRAM, { skuId, pointsGoodsId: 'p1' }],
    [{ shareType: 2 }, PROGRAM, { skuId, inviteeId: 'c1001', channel: 'mall' }],
    [{ shareType: 1 }, PROGRAM, { skuId, inviteeId: 'c1001', channel: 'shop', spuId: '9001' }],
    [{ shareType: 0, pointsGoodsId: 'p1' }, PROGRAM, { skuId, shareUserId: 'c1001', pointsGoodsId: 'p1' }],
    [{ shareType: 0 }, `/config/getSkuQrCode/${skuId}`, undefined],
    [{ shareType: 3, grouponNo: 'G/1' }, '/groupon/invite/add/group/G%2F1', undefined],
  ])('%j', async (props, path, body) => {
    await logIn();
    await open(props);
    await ready();
    expect(bodyOf(path)).toEqual(body);
    expect(asked().map((call) => call.split(' ')[1])).toContain(path);
  });

  test('an invitation to a group shows the group’s price', async () => {
    await logIn();
    await open({ shareType: 3, grouponNo: 'G1', goodsInfo: { ...goodsInfo, salePrice: 69.9, grouponPrice: 49.9 } });
    screen.getByText('49');
  });

  test('if the code fails to load, the sheet says so and closes', async () => {
    await logIn();
    world.sandbox.fail(`/config/getSkuQrCode/${skuId}`, { code: 'K000001' });
    const closeVisible = jest.fn();
    await open({ closeVisible });
    await waitFor(() => expect(closeVisible).toHaveBeenCalledTimes(1));
    expect(world.tips).toEqual(['功能不可用']);
  });

  test('nothing is shared before the code has loaded, and a failure after the sheet has closed does nothing', async () => {
    await logIn();
    world.sandbox.fail(`/config/getSkuQrCode/${skuId}`, 'no connection');
    const closeVisible = jest.fn();
    render(<GoodsShareModal goodsInfo={goodsInfo} closeVisible={closeVisible} />);
    fireEvent.press(screen.getByLabelText('微信好友'));
    screen.unmount();
    await waitFor(() => expect(asked()).toContain(`GET /config/getSkuQrCode/${skuId}`));
    await act(async () => undefined);
    expect([world.tips, closeVisible.mock.calls, mockWechat.shareImage.mock.calls]).toEqual([[], [], []]);
  });
});

test('the picture goes to WeChat, for an activity together with the sharer’s id', async () => {
  await logIn();
  await open();
  await ready();
  // Android can't draw these images into a captured picture.
  expect(screen.UNSAFE_queryAllByType(Image)).toEqual([]);
  fireEvent.press(screen.getByLabelText('微信好友'));
  await waitFor(() => expect(mockWechat.shareImage).toHaveBeenCalledWith('POSTER', 'friends', {}));
  screen.unmount();
  await open({ grouponActivityId: 'a1' });
  await ready();
  fireEvent.press(screen.getByLabelText('朋友圈'));
  const { goodsInfoName: _, ...ids } = goodsInfo;
  const record = { grouponActivityId: 'a1', customerId: 'c1001', ...ids };
  await waitFor(() => expect(mockWechat.shareImage).toHaveBeenLastCalledWith('POSTER', 'moments', record));
});

test('a visitor can save an activity’s picture, but nothing is reported', async () => {
  await open({ grouponActivityId: 'a1' });
  fireEvent.press(screen.getByLabelText('保存图片'));
  await waitFor(() => expect(world.tips).toEqual(['保存成功']));
  expect(mockSave).toHaveBeenCalledWith('data:image/jpeg;base64,POSTER');
  expect(asked()).toEqual([]);
});

test('a failed save is reported, and after a refused permission the settings are offered', async () => {
  mockSave.mockResolvedValue(false);
  await open();
  fireEvent.press(screen.getByLabelText('保存图片'));
  await waitFor(() => expect(world.tips).toEqual(['保存失败，请允许访问相册后再试']));
  mockAllowed.mockResolvedValueOnce(false);
  fireEvent.press(screen.getByLabelText('保存图片'));
  await waitFor(() => expect(world.alerts).toEqual(['提示 暂时无法获取到相册授权']));
  mockSave.mockResolvedValue(true);
});

describe('a WeChat login', () => {
  const answer = (given: WeChatAuth) => {
    for (const take of [...mockWechat.listeners]) take(given);
  };

  test('takes the answer to its own request', async () => {
    const login = wxLogin();
    const state = mockWechat.states.at(-1);
    answer({ code: 'other', state: 'another request' });
    answer({ code: 'mine', state, appId: 'wx' });
    await expect(login).resolves.toMatchObject({ code: 'mine', appId: 'wx' });
  });

  test('ends without an answer when it is refused', () => {
    void wxLogin();
    answer({ state: mockWechat.states.at(-1) });
    expect(world.tips).toEqual(['功能不可用']);
    expect(mockWechat.listeners.size).toBe(0);
  });

  test('reports that WeChat is missing', () => {
    jest.replaceProperty(device, 'isAndroid', true);
    mockWechat.error = NOT_INSTALLED;
    void wxLogin();
    expect(world.tips).toEqual(['抱歉，您未安装微信客户端无法微信登录']);
    jest.restoreAllMocks();
  });
});

test.each([
  ['', ''],
  ['/a.webp', '/a.webp?x-oss-process=image/resize,w_100,h_100/quality,q_80'],
  ['/a.webp?sign=1', '/a.webp?sign=1'],
])('the thumbnail of "%s" is "%s"', (address, thumbnail) => expect(suffixForShare(address)).toBe(thumbnail));

test('a link names the distributor who shares it, as long as he earns a commission', () => {
  session.customerId = 'c1001';
  const page = 'https://m.example.com/goods-detail/1';
  expect(creditedLink(page, 'mall')).toBe(page);
  session.isDistributor = '1';
  expect(creditedLink(page, 'mall')).toBe(`${page}?channel=mall&inviteeId=c1001`);
  expect(creditedLink(`${page}?skuId=1`, 'shop')).toBe(`${page}?skuId=1&channel=shop&inviteeId=c1001`);
  session.distributorBan = {};
  expect(creditedLink(page, 'mall')).toBe(page);
});
