import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { NETWORK_FAILURE } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, pass, world } from '~/test/world';
import { changeStoredLogin } from '~/tykit/biz/account/loggedIn';
import InvoiceAdd from '../invoice-add';
import IssueInvoiceList from './index';

const NAME = '林小满';
const finish = (times: number) => world.sandbox.control('finish orders', { times: String(times) }) as string[];
const tick = async (tid = '') => fireEvent.press(await screen.findByLabelText(`选择订单 ${tid}`));
const apply = () => fireEvent.press(screen.getByText('立即申请'));
const totalOf = (opened: object | undefined) => (opened as { totalPrice: number }).totalPrice;

beforeEach(logIn);

test('an invoice is applied for, cancelled and applied for again', async () => {
  const tids = finish(2);
  const list = openScreen(IssueInvoiceList, {}, 'IssueInvoiceList');
  await screen.findByLabelText(`选择订单 ${tids[0]}`);
  apply();
  await waitFor(() => expect(world.tips).toEqual(['请选择要开票的订单']));
  for (const tid of tids) await tick(tid);
  screen.getByText('已选择2笔订单，共');
  apply();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  screen.getByText('已选择0笔订单，共');
  expect(world.opened[0]).toMatchObject({ routeName: 'InvoiceAdd', selectIdList: tids });
  const totalPrice = totalOf(world.opened[0]);
  list.unmount();

  // A refund has lowered the amount meanwhile.
  await changeStoredLogin(() => ({ customerDetail: { customerName: NAME } }));
  const form = openScreen(InvoiceAdd, { totalPrice: totalPrice + 500, selectIdList: tids }, 'InvoiceAdd');
  await screen.findByText(String(Math.floor(totalPrice)));
  fireEvent.press(await screen.findByText(NAME));
  fireEvent.press(await screen.findByText('提交'));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ by: 'replace', routeName: 'IssueInvoiceList' }));
  form.unmount();

  openScreen(IssueInvoiceList, {}, 'IssueInvoiceList');
  fireEvent.press(await screen.findByText('取消开票'));
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText('请输入取消原因');
  fireEvent.changeText(screen.getByPlaceholderText('请输入取消原因，不超过100字'), '抬头填错了');
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText('已取消');
  expect(screen.queryByText('取消开票')).toBeNull();
  fireEvent.press(screen.getByText('待申请'));
  await screen.findByLabelText(`选择订单 ${tids[0]}`);
});

test('a refused application leads back to the orders, with the reason', async () => {
  openScreen(InvoiceAdd, { totalPrice: 5, selectIdList: ['O1'] }, 'InvoiceAdd');
  fireEvent.press(await screen.findByText('提交'));
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'IssueInvoiceList' }]));
  expect(world.tips).toEqual(['部分订单不可开票，请重新选择']);
  expect(await storage.get(cache.INVOICE_LIST_KEY)).toBe('0');
});

test('after a lost answer the buyer is led to his applications', async () => {
  const [tid] = finish(1);
  const list = openScreen(IssueInvoiceList, {}, 'IssueInvoiceList');
  await tick(tid);
  apply();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  list.unmount();
  world.sandbox.fail('/trade/orderApplyInvoice', NETWORK_FAILURE);
  const form = openScreen(InvoiceAdd, { totalPrice: 5, selectIdList: [String(tid)] }, 'InvoiceAdd');
  fireEvent.press(await screen.findByText('提交'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  await answerAlert('查看已开票');
  form.unmount();
  openScreen(IssueInvoiceList, world.opened.at(-1) as { tabKey: '1' }, 'IssueInvoiceList');
  await screen.findByText('您暂时还没有开票哦~');
});

test('opened by the cashier, the way back leads to the user centre', async () => {
  openScreen(IssueInvoiceList, { tabKey: '1', orderPay: true }, 'IssueInvoiceList');
  await screen.findByText('您暂时还没有开票哦~');
  fireEvent.press(screen.getByLabelText('返回'));
  expect(world.opened).toEqual([{ routeName: 'UserCenterWithoutBottom' }]);
});

test('an order that was returned meanwhile loses its tick', async () => {
  const [first, second] = finish(2);
  const list = openScreen(IssueInvoiceList, {}, 'IssueInvoiceList');
  await tick(first);
  await tick(second);
  list.leave();
  world.sandbox.control('file a return', { tid: String(first), type: 'REFUND' });
  await list.comeBack();
  await screen.findByText('已选择1笔订单，共');
});

test('ticks on later pages stay if the mall sends smaller pages', async () => {
  const pages = ['O1', 'O2'].map((tradeId, number) => ({
    content: [{ tradeId, totalPrice: 10 + number }],
    ...{ first: !number, number, size: 1, totalPages: 2 },
  }));
  const answer = (number: number) => ({ code: 'K000000', context: pages[number] });
  const path = '/trade/pageApplyInvoice';
  world.sandbox.fail(`POST ${path}`, answer(0), 1);
  world.sandbox.fail(path, answer(1));
  const list = openScreen(IssueInvoiceList, {}, 'IssueInvoiceList');
  for (const { content } of pages) await tick(content[0]?.tradeId);
  list.leave();
  world.sandbox.fail(path, answer(0));
  await list.comeBack();
  screen.getByText('已选择2笔订单，共');
  apply();
  await waitFor(() => expect(world.opened).toMatchObject([{ selectIdList: ['O1', 'O2'], totalPrice: 21 }]));
});

test('a slow cancellation closes no other invoice’s dialog', async () => {
  for (const tradeId of finish(2)) {
    const body = { tradeIds: [tradeId], invoiceTitle: '个人', invoiceAmount: 1 };
    await ask('POST /trade/orderApplyInvoice', { body });
  }
  openScreen(IssueInvoiceList, { tabKey: '1' }, 'IssueInvoiceList');
  const open = async (at: number) => fireEvent.press((await screen.findAllByText('取消开票'))[at] as never);
  const type = async (reason: string) => fireEvent.changeText(await screen.findByLabelText('取消原因'), reason);
  world.sandbox.fail('/orderapplyinvoicerecord/canceInvoiceApply', { late: 700 }, 1);
  await open(0);
  await type('抬头填错了');
  fireEvent.press(screen.getByText('确定'));
  fireEvent.press(screen.getByText('取消'));
  await open(1);
  await type('不需要了');
  await waitFor(() => expect(world.tips).toEqual(['取消开票成功']));
  await pass(50);
  screen.getByDisplayValue('不需要了');
});
