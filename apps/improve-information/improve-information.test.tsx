import { act, fireEvent, screen } from '@testing-library/react-native';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, pass, world } from '~/test/world';
import { hasTokenOf, keepAccountToken } from '~/tykit/biz/account/incomplete';
import ImproveInformation from './index';

const open = (customerId = 'c1') => {
  if (!hasTokenOf(customerId)) keepAccountToken({ token: 't', customerId });
  return openScreen(ImproveInformation, { customerId });
};
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

test.each([
  [
    'refused',
    { checkState: 2, customerDetail: { customerName: '林小满', rejectReason: '姓名有误' } },
    '原因是：姓名有误',
  ],
  ['refused without a name', { checkState: 2 }, '您提交的账户信息审核未通过！'],
  ['not filled in', { checkState: 0 }, '您还需完善账户信息'],
  ['another customer’s', { customerId: 'c2', checkState: 2 }, '您还需完善账户信息'],
])('a form, for information that is %s', async (_what, record, notice) => {
  await storage.setJson(cache.PENDING_AND_REFUSED, { customerId: 'c1', token: 't', ...record });
  open();
  await screen.findByText(notice);
  screen.getByText('提交');
  screen.getByText('昵称', { exact: false });
});

test('refused information is corrected and submitted, and then the screen only waits', async () => {
  const known = people(world.sandbox.mall);
  const customer = known.join('13700000001', { checkState: 2 });
  const { customerId } = customer;
  keepAccountToken({ token: known.enter(customer), customerId });
  const customerDetail = { customerName: '林', gender: 0, contactName: '林小满', contactPhone: '13700000001' };
  await storage.setJson(cache.PENDING_AND_REFUSED, { customerId, checkState: 2, customerDetail });
  open(customerId);
  await screen.findByText('女');
  await press('提交');
  expect(world.tips).toEqual(['名称为2-15个字符']);
  fireEvent.changeText(screen.getByPlaceholderText('请填写您的称呼或您公司的名称'), '林小满');
  holdClock();
  await press('提交');
  await screen.findByText('5s后自动跳转到登录页面');
  expect(customer).toMatchObject({ name: '林小满', checkState: 0, detail: { gender: 0 } });
  expect(screen.queryAllByText('提交').length).toBe(0);
  expect(session.accountToken).toBe('');
  await pass(4_000);
  expect(emitted('router: back')).toHaveLength(0);
  await pass(1_001);
  expect([emitted('login-page:refresh'), emitted('router: back')]).toEqual([[undefined], [undefined]]);
});

test('details that were accepted without an answer lead to the login when they are sent again', async () => {
  const known = people(world.sandbox.mall);
  const customer = known.join('13700000001', { checkState: 2 });
  const { customerId } = customer;
  keepAccountToken({ token: known.enter(customer), customerId });
  const customerDetail = { customerName: '林小满', contactName: '林小满', contactPhone: '13700000001' };
  await storage.setJson(cache.PENDING_AND_REFUSED, { customerId, checkState: 2, customerDetail });
  world.sandbox.control('registration rules', { reviewsPeople: '0' });
  world.sandbox.fail('POST /perfect', 'lost answer', 1);
  open(customerId);
  await screen.findByText('提交');
  await press('提交');
  expect([world.tips, emitted('router: back')]).toEqual([['网络错误'], []]);
  await press('提交');
  expect([world.tips.at(-1), emitted('router: back').length]).toEqual(['账户信息已通过审核', 1]);
});

test('leaving early prevents a second way back', async () => {
  await storage.setJson(cache.PENDING_AND_REFUSED, {
    customerId: 'c1',
    checkState: 0,
    customerDetail: { customerName: '林小满' },
  });
  holdClock();
  open();
  await pass(50);
  screen.getByText('账户信息提交成功！');
  screen.unmount();
  await pass(6_000);
  expect(emitted('router: back')).toHaveLength(0);
});
