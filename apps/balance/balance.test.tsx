import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { wechat } from '~/platform/wechat';
import type { Fault } from '~/sandbox';
import { balance } from '~/sandbox/ledgers';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, holdClock, logIn, pass, world } from '~/test/world';
import * as wxAuth from '~/tykit/biz/share/wxAuth';
import CashAccountDetail from './AccountDetail';
import { amountFault, mostToDraw } from './amount';
import CashDetail from './CashDetail';
import BalanceCashForm from './CashForm';
import BalanceCashRecord from './CashRecord';
import BalanceHome from './Home';

beforeEach(async () => {
  jest.spyOn(wechat, 'isInstalled').mockReturnValue(true);
  await logIn();
});
const money = () => balance(world.sandbox.mall, 'balance', 'c1001');
/** The button of the form, or of the dialog over it. */
const submit = () => fireEvent.press(screen.getAllByLabelText('提交').at(-1) as never);
async function typePassword() {
  fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
  submit();
}

test.each([
  [12_000, 0, 10_000],
  [2_000, 9_500, 500],
  [2_000, 10_000, 0],
  [123.5, 0, 123.5],
])('with %d yuan and %d withdrawn today, %d can be withdrawn', (held, drawn, most) => {
  expect(mostToDraw(held, drawn)).toBe(most);
});
test.each([
  ['1', undefined],
  ['9.99', undefined],
  ['0.5', '最少提现金额不可小于1元'],
  ['01', '输入有效金额（保留两位小数）'],
  ['1.234', '输入有效金额（保留两位小数）'],
  ['501', '输入金额超过可提现金额'],
])('an amount of %s is checked', (text, fault) => {
  expect(amountFault(text, 500)).toBe(fault);
});

test('money is withdrawn once, leaves the balance at once, and returns when the application is cancelled', async () => {
  jest.spyOn(wxAuth, 'wxLogin').mockResolvedValue({ code: 'wx' } as never);
  const before = money();
  const view = openScreen(BalanceCashForm);
  await screen.findByPlaceholderText('本次最多可提现￥2000');
  fireEvent.press(screen.getByText('全部提现'));
  submit();
  await typePassword();
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'BalanceCashSuccess', drawCashSum: 2000 }]));
  expect(money()).toBe(before - 2000);
  view.leave();
  await view.comeBack();
  await waitFor(() => expect(screen.getByText('输入金额超过可提现金额')).toBeTruthy());
  view.unmount();

  const list = openScreen(BalanceCashRecord);
  await screen.findByText('取消申请');
  // An iPhone's screen reader can't reach a button inside another one.
  expect(within(screen.getByRole('button', { name: /提现单/ })).queryByText('取消申请')).toBeNull();
  list.unmount();

  openScreen(CashDetail, { drawCashId: '1' });
  await screen.findByText('待审核');
  fireEvent.press(screen.getByText('取消申请'));
  await answerAlert('确认');
  await waitFor(() => expect(world.tips).toContain('操作成功'));
  expect(money()).toBe(before);
});

test('a refused withdrawal can be sent again without changes, and a cancelled one is not sent', async () => {
  const agree: ((answer: object) => void)[] = [];
  jest.spyOn(wxAuth, 'wxLogin').mockImplementation(() => new Promise((resolve) => agree.push(resolve as never)));
  const answerWeChat = async () => {
    await waitFor(() => expect(agree).toHaveLength(1));
    await act(async () => agree.pop()?.({ code: 'wx' }));
  };
  world.sandbox.fail('/draw/cash/addCustomerDrawCash', { code: 'K000009', message: '提现维护中' }, 1);
  openScreen(BalanceCashForm);
  fireEvent.changeText(await screen.findByLabelText('提现金额'), '100');
  submit();
  await typePassword();
  await waitFor(() => expect(agree).toHaveLength(1));
  fireEvent.press(screen.getByLabelText('取消'));
  await answerWeChat();
  expect(asked().join()).not.toContain('addCustomerDrawCash');

  submit();
  await typePassword();
  await answerWeChat();
  await waitFor(() => expect(world.tips).toEqual(['提现维护中']));
  submit();
  await answerWeChat();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'BalanceCashSuccess', drawCashSum: 100 }]));
  expect(screen.queryByLabelText('支付密码')).toBeNull();
});

test('the sign of a movement depends on its kind, not on its colour', async () => {
  const content = [
    { customerFundsDetailId: '1', subType: 7, fundsType: 2, receiptPaymentAmount: 10 },
    { customerFundsDetailId: '2', subType: 6, fundsType: 1, receiptPaymentAmount: 20 },
  ];
  world.sandbox.fail('/customer/funds/page', { code: 'K000000', context: { content, totalPages: 1 } });
  openScreen(CashAccountDetail);
  await screen.findByText('+¥10.00');
  screen.getByText('-¥20.00');
});

test('the balances are those of the ledger, and are up to date after money has moved', async () => {
  world.sandbox.control('open the split-account gateway');
  const view = openScreen(BalanceHome);
  await screen.findByText('2000.00');
  view.leave();
  world.sandbox.fail('GET /ledgeraccount/checkGatewayOpen', 'no connection');
  msg.emit('purchaseNum:refresh');
  const { book } = require('~/sandbox/ledgers') as typeof import('~/sandbox/ledgers');
  book(world.sandbox.mall, 'balance', 'c1001', { amount: 50, serviceType: 1 });
  await view.comeBack();
  await screen.findByText('2050.00');
  screen.getByText('已自动提现余额');
});

test.each<[string, Fault, number]>([
  ['whose answer was lost', 'lost answer', 0],
  ['whose answer was lost, on a clock that was read with a delay', 'lost answer', 18_000],
  ['that the mall was still working on', { late: 30_000 }, 0],
])('a withdrawal %s is not filed twice, nor on a form that is opened anew', async (_what, fault, tunnel) => {
  jest.spyOn(wxAuth, 'wxLogin').mockResolvedValue({ code: 'wx' } as never);
  holdClock();
  if (tunnel) {
    world.sandbox.fail('/system/queryServerTime', { late: tunnel }, 1);
    void readServerClock();
    await pass(tunnel);
  }
  const before = money();
  world.sandbox.fail('/draw/cash/addCustomerDrawCash', fault, 1);
  for (let tries = 0; tries < 3; tries++) {
    const form = openScreen(BalanceCashForm);
    fireEvent.changeText(await screen.findByLabelText('提现金额'), '100');
    submit();
    await typePassword();
    await pass(21_000);
    form.unmount();
    if (world.opened.length) break;
  }
  expect(world.opened).toMatchObject([{ routeName: 'BalanceCashSuccess', drawCashSum: 100 }]);
  expect(money()).toBe(before - 100);
});

test('withdrawals are listed whatever field of the answer holds their page', async () => {
  const content = [{ drawCashId: '9', drawCashNo: 'T9', drawCashSum: 8.2, customerOperateStatus: 0, auditStatus: 1 }];
  world.sandbox.fail('/draw/cash/page', { code: 'K000000', context: { any: { content, totalPages: 1 } } });
  openScreen(BalanceCashRecord);
  await screen.findByText('¥8.20');
});

test.each(['8.20', '19.90'])('%s yuan can be withdrawn', async (drawCashSum) => {
  const body = { drawCashSum, code: 'wx', payPassword: firstCustomer(world.sandbox.mall).payPasswordDigest };
  expect(await ask('POST /draw/cash/addCustomerDrawCash', { body: body as never })).toMatchObject({ code: 'K000000' });
});
