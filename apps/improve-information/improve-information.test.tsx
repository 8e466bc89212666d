import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Events } from '../../core/events';
import { msg } from '../../core/msg';
import { session } from '../../core/session';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { people } from '../../sandbox/people';
import { world } from '../../test/world';
import { keepAccountToken } from '../../tykit/biz/account/incomplete';
import ImproveInformation from './index';

let emit: jest.SpyInstance;
const emitted = (name: keyof Events) => emit.mock.calls.filter(([event]) => event === name).map(([, what]) => what);
beforeEach(() => {
  emit = jest.spyOn(msg, 'emit');
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const open = (customerId = 'c1') =>
  render(<ImproveInformation route={{ key: 'a', name: 'ImproveInformation', params: { customerId } }} />);
/** Only the seconds wait for the test: answers still come in. */
const stopTheClock = () =>
  jest.useFakeTimers({ doNotFake: ['setTimeout', 'clearTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'] });
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

test.each([
  [
    'refused',
    { checkState: 2, customerDetail: { customerName: '林小满', rejectReason: '姓名有误' } },
    '原因是：姓名有误',
  ],
  ['refused without a name', { checkState: 2 }, '您提交的账户信息审核未通过！'],
  ['not filled in', { checkState: 0 }, '您还需完善账户信息'],
  ['somebody else’s', { customerId: 'c2', checkState: 2 }, '您还需完善账户信息'],
])('a form, for information that is %s', async (_what, record, notice) => {
  await storage.setJson(cache.PENDING_AND_REFUSED, { customerId: 'c1', token: 't', ...record });
  open();
  await screen.findByText(notice);
  screen.getByText('提交');
  screen.getByText('昵称', { exact: false });
});

test('what was refused is corrected, handed in, and then there is only waiting', async () => {
  const known = people(world.sandbox.mall);
  const customer = known.join('13700000001', { checkState: 2 });
  const { customerId } = customer;
  keepAccountToken({ token: known.enter(customer), customerId });
  const customerDetail = { customerName: '林', gender: 0, contactName: '林小满', contactPhone: '13700000001' };
  await storage.setJson(cache.PENDING_AND_REFUSED, { customerId, checkState: 2, customerDetail });
  open(customerId);
  await screen.findByText('女');
  await press('提交');
  expect(emitted('app:tip')).toEqual([{ text: '名称为2-15个字符', icon: '' }]);
  fireEvent.changeText(screen.getByPlaceholderText('请填写您的称呼或您公司的名称'), '林小满');
  stopTheClock();
  await press('提交');
  await screen.findByText('5s后自动跳转到登录页面');
  expect(customer).toMatchObject({ name: '林小满', checkState: 0, detail: { gender: 0 } });
  expect(screen.queryAllByText('提交').length).toBe(0);
  expect(session.accountToken).toBe('');
  act(() => jest.advanceTimersByTime(4_000));
  expect(emitted('router: back')).toHaveLength(0);
  act(() => jest.advanceTimersByTime(1_000));
  expect([emitted('login-page:refresh'), emitted('router: back')]).toEqual([[undefined], [undefined]]);
});

test('whoever leaves earlier is not sent back a second time', async () => {
  await storage.setJson(cache.PENDING_AND_REFUSED, {
    customerId: 'c1',
    checkState: 0,
    customerDetail: { customerName: '林小满' },
  });
  stopTheClock();
  open();
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  screen.getByText('账户信息提交成功！');
  screen.unmount();
  jest.advanceTimersByTime(6_000);
  expect(emitted('router: back')).toHaveLength(0);
});
