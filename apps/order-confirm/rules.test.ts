import { deliveryPlan } from './components/deliveryPlan';
import { tickGift } from './components/giftChoice';
import type { GiftChoice } from './state';

const gift = (giftDetailId: number, giftLevelId = 1, marketingId = 7): GiftChoice => ({
  marketingId,
  giftLevelId,
  giftDetailId,
  goodsInfoId: `s${giftDetailId}`,
  goodsNum: 1,
});
const other = gift(9, 1, 8);

test.each([
  ['one after the other', [gift(1)], gift(2), 0, [gift(1), gift(2)]],
  ['a second time: no more', [gift(1), gift(2)], gift(1), 0, [gift(2)]],
  ['one of a level that gives one', [gift(1), other], gift(2), 1, [gift(2), other]],
  ['the only one again: none', [gift(1)], gift(1), 1, []],
  ['of two levels: refused', [gift(1)], gift(3, 2), 0, undefined],
])('gifts are ticked %s', (_, chosen, ticked, giftType, result) => {
  expect(tickGift(chosen, ticked, { giftType })).toEqual(result);
});

const deliveryPlanS = [{ deliveryDate: '2027-01-04' }, { deliveryDate: '2027-02-01' }];
test.each([
  [{ deliveryCycle: 4, deliveryCycleDay: '1,3', deliveryPlanS }, '2027-01-04至2027-02-01 每周一、三配送 每次配送2件'],
  [
    { deliveryCycle: 3, deliveryCycleDay: '1,15', deliveryPlanS },
    '2027-01-04至2027-02-01 每月1号、15号配送 每次配送2件',
  ],
  [{ deliveryCycle: 1, deliveryPlanS }, '2027-01-04至2027-02-01 每日配送 每次配送2件'],
  [{ deliveryCycle: 1 }, ''],
])('the plan of a periodic purchase is shown', (plan, text) => {
  expect(deliveryPlan(plan, 2)).toBe(text);
});
