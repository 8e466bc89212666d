import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { payments } from '~/platform/payments';
import { credit } from '~/sandbox/credit';
import { balance, type Money } from '~/sandbox/ledgers';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { answerAlert, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { prepared } from '~/tykit/biz/credit/prepared';
import CreditApply from '../credit-apply';
import CreditAssociateOrder from '../credit-associate-order';
import CreditCenter from '../credit-center';
import CreditChooseAssociateOrder from '../credit-choose-order';
import CreditPay from '../credit-pay';
import CreditRepayResult from '../credit-repay-result';
import OnelineRepayment from './index';

const LIMIT = 5_000;
const held = (money: Money) => balance(world.sandbox.mall, money, 'c1001');
const press = async (text: string) => fireEvent.press((await screen.findAllByText(text)).at(-1) as never);
const last = () => world.opened.at(-1);

beforeEach(async () => {
  await logIn();
  // The customer has one order on credit that is repaid, and one that is owed.
  credit.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
});

/** Chooses all owed orders. The earlier choice of an order that is repaid by now must not count. */
async function choose(): Promise<void> {
  const orders = openScreen(CreditChooseAssociateOrder, { selectedOrderIds: ['repaid'] });
  await screen.findByText('已完成');
  await press('全选');
  await press('确定(1)');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  orders.unmount();
}

/** Starts the repayment of all owed orders. */
async function begin() {
  await choose();
  const form = openScreen(OnelineRepayment);
  await press('下一步');
  await waitFor(() => expect(last()).toMatchObject({ routeName: 'CreditPay' }));
  return { form, repayOrderCode: (last() as { repayOrderCode: string }).repayOrderCode };
}

test('an order that was unticked is not repaid', async () => {
  await choose();
  const { leave, comeBack } = openScreen(OnelineRepayment);
  await screen.findByText('关联订单');
  leave();
  await prepared.keepOrders({ orderIds: [], repayAmount: 0 });
  world.sandbox.fail('GET /credit/repay/account', { late: 1_500 }, 1);
  await comeBack();
  await pass(50);
  await press('下一步');
  await waitFor(() => expect(world.tips).toEqual(['请选择关联订单']));
});

test('the debt is repaid from the balance, and the limit is restored', async () => {
  const [owed, money] = [LIMIT - held('credit'), held('balance')];
  const empty = openScreen(OnelineRepayment);
  await press('下一步');
  await waitFor(() => expect(world.tips).toEqual(['请选择关联订单']));
  empty.unmount();

  const { form, repayOrderCode } = await begin();
  form.unmount();

  const cashier = openScreen(CreditPay, { repayOrderCode });
  await press('余额支付');
  expect(screen.queryByLabelText('授信')).toBeNull();
  fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
  await press('确定');
  await waitFor(() => expect(last()).toEqual({ by: 'replace', routeName: 'CreditRepayResult', repayOrderCode }));
  expect([held('credit'), held('balance')]).toEqual([LIMIT, money - owed]);
  const charge = world.sandbox.calls.find(({ url }) => url === '/pay/integrationPay');
  expect(charge?.body).toMatchObject({ payChannelType: 'BALANCE', terminal: 2, openid: '' });
  cashier.unmount();

  openScreen(CreditRepayResult, { repayOrderCode });
  await screen.findByText('还款成功');
});

test('the total covers all orders on show, even if only some of them are reloaded', async () => {
  const answers = (content: object[], size: number) => {
    const context = { content, size, totalPages: 2 / size };
    world.sandbox.fail('/credit/order/has-repaid-order', { code: 'K000000', context });
  };
  const orders = [
    { orderNo: 'O1', orderPrice: 20 },
    { orderNo: 'O2', orderPrice: 5 },
  ];
  answers(orders, 2);
  const { leave, comeBack } = openScreen(CreditAssociateOrder, { repayOrderCode: 'HK1' });
  await screen.findByText('￥25.00');
  leave();
  answers(orders.slice(0, 1), 1);
  await comeBack();
  await pass(50);
  screen.getByText('￥25.00');
});

test('entries survive a reload of the form', async () => {
  await choose();
  const { leave, comeBack } = openScreen(OnelineRepayment);
  const note = await screen.findByLabelText('还款说明');
  leave();
  world.sandbox.fail('POST /credit/repay/order-list', { late: 60 }, 1);
  await comeBack();
  fireEvent.changeText(note, '一月还款');
  await pass(150);
  expect(screen.getByLabelText('还款说明').props.value).toBe('一月还款');
});

test('a chosen order that was repaid meanwhile is no longer offered', async () => {
  const { form, repayOrderCode } = await begin();
  form.leave();
  world.sandbox.control('pay outside', { id: repayOrderCode });
  await form.comeBack();
  await screen.findByText('请选择');
  expect(held('credit')).toBe(LIMIT);
  // The repaid order must not show again even while the mall is asked.
  expect(await prepared.read()).toMatchObject({ orderIds: [], repayAmount: 0 });
});

test.each([
  ['支付宝', 'cancel', 'alipay', ['您已取消支付，请重新选择其他支付方式'], ''],
  ['云闪付', 'cancel', 'unionPay', ['你已取消了本次订单的支付'], ''],
  ['微信支付', 'nothing', 'wechat', [], '支付 请通过微信进行支付，支付完成前请不要重复提交'],
] as const)('%s has the repayment and reports "%s"', async (name, reported, app, tips, question) => {
  holdClock();
  jest
    .spyOn(payments, app)
    .mockReturnValue(reported === 'nothing' ? new Promise(() => undefined) : Promise.resolve(reported));
  const { form, repayOrderCode } = await begin();
  form.unmount();
  const comeBack = jest.spyOn(AppState, 'addEventListener');
  openScreen(CreditPay, { repayOrderCode });
  await press(name);
  await pass(100);
  for (const [, listener] of comeBack.mock.calls) listener('active');
  await pass(5_000);
  expect([world.tips, world.alerts.join()]).toEqual([tips, question]);
  if (!question) return;
  await answerAlert('已支付完成');
  expect(last()).toEqual({ by: 'replace', routeName: 'CreditRepayResult', repayOrderCode });
});

test('a repayment whose state the mall does not tell can be paid', async () => {
  holdClock();
  const alipay = jest.spyOn(payments, 'alipay').mockClear().mockResolvedValue('cancel');
  const { form, repayOrderCode } = await begin();
  form.unmount();
  openScreen(CreditPay, { repayOrderCode });
  world.sandbox.fail('GET /pay/credit-repay/check/:repayOrderCode', 'no answer');
  await press('支付宝');
  await pass(10_000);
  expect(alipay).toHaveBeenCalledTimes(1);
});

test('a repayment that the mall refuses to charge is cancelled', async () => {
  const { form, repayOrderCode } = await begin();
  form.unmount();
  openScreen(CreditPay, { repayOrderCode });
  world.sandbox.fail('/pay/integrationPay', { code: 'K020029', message: '订单已退款，请重新还款' });
  await press('支付宝');
  await waitFor(() => expect(world.alerts).toEqual(['订单已退款，请重新还款']));
  await answerAlert('确定');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(2));
  const { context } = await ask('GET /credit/repay/account');
  expect(context?.waitRepay).toBe(false);
});

test('a started repayment can be cancelled, and another one started', async () => {
  const { form } = await begin();
  form.leave();
  await form.comeBack();
  await press('取消还款');
  await answerAlert('确定');
  await press('关联订单');
  expect(last()).toMatchObject({ routeName: 'CreditChooseAssociateOrder', selectedOrderIds: [expect.any(String)] });
});

test('with debts the limit cannot be changed, and a refused application can be sent again', async () => {
  const centre = openScreen(CreditCenter);
  await press('变更额度');
  expect(world.tips).toEqual(['全部还款完成才可变更额度']);
  centre.unmount();

  // Another customer, without credit.
  session.token = world.sandbox.login('13987654321');
  openScreen(CreditApply);
  const write = async (text: string) => fireEvent.changeText(await screen.findByLabelText('申请说明'), text);
  await write('   ');
  await press('提交申请');
  await write('部门团购');
  // Wait, since a quick second tap would be ignored.
  await pass(700);
  await press('提交申请');
  await screen.findByText('审核中');
  world.sandbox.control('decide on credit', { account: '13987654321', reason: '资料不全' });
  screen.unmount();
  openScreen(CreditApply);
  await screen.findByText('资料不全');
  await press('修改');
  await press('提交申请');
  await screen.findByText('审核中');
  expect(world.tips.slice(1)).toEqual(['请输入申请说明', '提交成功', '提交成功']);

  // A refusal at the return doesn't take the application off the screen.
  const { leave, comeBack } = openScreen(CreditApply);
  await screen.findByText('审核中');
  await leave();
  world.sandbox.fail('GET /credit/query/queryApplyInfo', { code: 'K000009', message: '系统维护中' });
  await comeBack();
  await pass(100);
  screen.getByText('审核中');
});
