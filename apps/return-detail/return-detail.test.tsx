import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReturnOrderVO } from '~/api/records/returns';
import { openScreen } from '~/test/openScreen';
import { answerAlert, holdClock, logIn, pass, world } from '~/test/world';
import { amountFacts, askedFacts, type Fact, stateFacts } from './facts';
import ReturnDetail from './index';

const has = (facts: readonly Fact[], wanted: Record<string, string | undefined>) => {
  const told = Object.fromEntries(facts);
  expect(Object.fromEntries(Object.keys(wanted).map((label) => [label, told[label]]))).toEqual(wanted);
};

test.each<[Partial<ReturnOrderVO>, Record<string, string | undefined>]>([
  [{ returnType: 'RETURN', returnFlowState: 'AUDIT' }, { 退单状态: '待填写物流信息' }],
  [{ returnType: 'RETURN', returnFlowState: 'AUDIT', returnWay: { 2: '上门取件' } }, { 退单状态: '待填写物流信息' }],
  [{ returnType: 'REFUND', returnFlowState: 'AUDIT' }, { 退单状态: '待退款' }],
  [{ returnType: 'REFUND', returnFlowState: 'DELIVERED' }, { 退单状态: '' }],
  [{ returnFlowState: 'VOID' }, { 退单状态: '已作废', 作废原因: '缺货' }],
  [{ returnFlowState: 'REJECT_RECEIVE' }, { 退单状态: '', 拒绝收货原因: '缺货', 渠道订单号: undefined }],
])('the state of %j', (detail, wanted) => has(stateFacts(detail, '缺货'), wanted));

const seller = { name: '售后组', phone: '1', detailAddress: '南路' };
const buyer = { name: '林', phone: '2', detailAddress: '北路' };
const collected = { returnWay: { 2: '上门取件' }, returnAddress: seller, pickConsignee: buyer };
test.each<[Partial<ReturnOrderVO>, Record<string, string | undefined>]>([
  [{}, { 售后类型: '仅退款', 货物状态: '无', 退货原因: '', 退货方式: undefined, 退货地址: undefined }],
  [
    { goodsInfoState: 'RECEIVED', refundCause: { id: '1', cause: '质量 问题' } },
    { 货物状态: '已收到货', 退货原因: '质量问题' },
  ],
  [{ returnReason: { 2: '破损', 1: '不想要了' } }, { 退货原因: '不想要了' }],
  [
    { returnWay: { 1: '快递' }, returnType: 'RETURN', returnAddress: seller },
    { 退货方式: '快递', 退货地址: '售后组 1 南路' },
  ],
  [
    { ...collected, thirdPlatformType: 1 },
    { 上门取件地址: '林 2 北路', 商家留言: undefined },
  ],
  [
    { ...collected, thirdPlatformType: 0, thirdSellerAgreeMsg: '请附发票' },
    { 上门取件地址: '售后组 1 南路', 商家留言: '请附发票' },
  ],
])('the request of %j', (detail, wanted) => has(askedFacts(detail), wanted));

const price = { totalPrice: 30, giftCardPrice: 0, fudianCardPrice: 5 };
test.each<[Partial<ReturnOrderVO>, boolean, Record<string, string | undefined>]>([
  [{}, false, { 应退金额: '¥0.00', 实退金额: undefined, 应退积分: undefined }],
  [{ returnPrice: price }, true, { 应退福点: '¥5.00', 实退福点: '¥0.00', 应退礼品卡: undefined, 实退积分: '0' }],
  [{ returnFlowState: 'COMPLETED', returnPrice: price }, false, { 实退金额: '¥30.00', 实退福点: '¥5.00' }],
  [{ returnFlowState: 'COMPLETED', returnPrice: { ...price, actualReturnPrice: 0 } }, false, { 实退金额: '¥0.00' }],
])('the amounts of %j', (detail, hasPoints, wanted) => has(amountFacts(detail, hasPoints), wanted));

/** Files a return for the first customer, and gives its number. */
function filed(type = 'RETURN'): string {
  world.sandbox.control('place an order');
  world.sandbox.control('pay an order');
  world.sandbox.control('ship an order');
  return world.sandbox.control('file a return', { type }) as string;
}

test('a return is cancelled after a question, and a refusal shows its present state', async () => {
  await logIn();
  const rid = filed();
  openScreen(ReturnDetail, { rid }, 'ReturnDetail');
  fireEvent.press(await screen.findByText('取消退单'));
  world.sandbox.fail('/return/cancel/:rid', { code: 'K1', message: '商家已处理' }, 1);
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['商家已处理']));
  await answerAlert('确定');
  await waitFor(() => expect(world.tips.at(-1)).toBe('成功取消退单'));
  await screen.findByText('已作废');
  expect(world.sandbox.control('file a return', {})).toBeTruthy();
});

test('a refused refund shows its reason', async () => {
  await logIn();
  const rid = filed('REFUND');
  world.sandbox.control('approve a return');
  world.sandbox.control('refuse a refund', { reason: '缺少吊牌' });
  openScreen(ReturnDetail, { rid }, 'ReturnDetail');
  await screen.findByText(/缺少吊牌/);
  expect(screen.queryByText('取消退单')).toBeNull();
});

test('a return that is not the buyer’s own leads to the list', async () => {
  await logIn();
  openScreen(ReturnDetail, { rid: 'R0' }, 'ReturnDetail');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'RefundList' }]));
  expect(world.tips).toEqual(['退单不存在']);
});

test('points whose setting loads late are still shown', async () => {
  await logIn();
  const rid = filed();
  holdClock();
  world.sandbox.fail('GET /pointsConfig', { late: 6_000 });
  openScreen(ReturnDetail, { rid }, 'ReturnDetail');
  await pass(3_000);
  screen.getByText('应退金额');
  expect(screen.queryByText('应退积分')).toBeNull();
  await pass(4_000);
  screen.getByText('应退积分');
});
