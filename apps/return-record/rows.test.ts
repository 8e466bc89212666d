import { dueOf, refundRows } from './rows';

test.each([
  [
    false,
    { 收款账户: '工商银行\n6222', 实退金额: '无', 流水号: '无', 实退积分: '无', 应退福点: '¥ 0.00', 实退福点: '无' },
  ],
  [true, { 退款方式: '线下支付', 实退金额: '¥ 20.00', 流水号: 'F1', 应退积分: '7', 实退积分: '0', 实退福点: '￥0.00' }],
])('a refund whose return is finished: %s', (isDone, wanted) => {
  const refund = {
    payType: '1',
    customerAccountName: '工商银行 6222 杭州',
    actualReturnPrice: 20,
    refundBillCode: 'F1',
    returnPoints: 7,
  };
  expect(Object.fromEntries(refundRows(refund, isDone, true))).toMatchObject(wanted);
});

test('the total is the sum of all refunds', () => {
  expect(dueOf([{ returnPrice: 0.1 }, { returnPrice: 0.2 }, {}])).toBe('¥ 0.30');
});
