import { goodsLabelNames, promotionTags } from './tags';

const types = (...all: number[]) => all.map((marketingType) => ({ marketingType }));
const coupon = { couponActivityId: 'a', couponInfoId: 'b', couponDesc: '满100减10' };
const group = { grouponActivityId: 'g1' };

test.each([
  ['a flash sale hides the rest', { marketingLabels: types(0, 5, 1), couponLabels: [coupon, coupon] }, '秒杀'],
  ['a flash sale beside a group purchase', { marketingLabels: types(5), grouponLabel: group }, '秒杀 拼团'],
  ['resold goods', { marketingLabels: types(0), couponLabels: [coupon], isSocial: true }, '券'],
  ['one tag for a kind', { marketingLabels: types(0, 0, 1) }, '满减 满折'],
  ['the fixed order', { marketingLabels: types(8, 7, 3, 2), couponLabels: [coupon] }, '满赠 一口价优惠 券 满返 加价购'],
  [
    'a promotion with a text of its own',
    { marketingLabels: [{ marketingType: 4, marketingDesc: '第二件半价' }] },
    '第二件半价',
  ],
  ['prices are no promotions', { marketingLabels: types(107, 109), grouponLabel: { grouponActivityId: '' } }, ''],
])('%s', (_case, promotions, shown) => {
  expect(promotionTags(promotions).join(' ')).toBe(shown);
});

test('at most three visible goods labels, in the operator’s order', () => {
  const labels = [5, 4, 3, 2, 1].map((labelSort) => ({ labelName: `${labelSort}`, labelSort, labelVisible: true }));
  const deleted = { labelName: 'deleted', labelVisible: true, delFlag: 1 };
  expect(goodsLabelNames([deleted, { labelName: 'hidden' }, ...labels])).toEqual(['3', '4', '5']);
});
