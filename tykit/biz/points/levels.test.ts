import { growthPercent, progressOf, rightsToCome } from './levels';

const [a, b, c, d] = ['A', 'B', 'C', 'D'].map((rightsId) => ({ rightsId })) as [
  { rightsId: string },
  { rightsId: string },
  { rightsId: string },
  { rightsId: string },
];
const levels = [
  { customerLevelId: 1, customerLevelName: 'L1', growthValue: 0, customerLevelRightsVOS: [a, b] },
  { customerLevelId: 2, customerLevelName: 'L2', growthValue: 100, customerLevelRightsVOS: [a, c] },
  { customerLevelId: 3, customerLevelName: 'L3', growthValue: 500, customerLevelRightsVOS: [c, d] },
];
const at = (customerLevelId: string | number, customerGrowthValue?: number) =>
  progressOf(levels, { customerLevelId, customerGrowthValue });

test.each([
  ['on the way', at(1, 50), 'L2', 50, 50],
  ['with an id as text', at('2', 300), 'L3', 200, 60],
  ['past the threshold of a level not granted yet', at(1, 130), 'L2', -30, 100],
  ['on the highest level', at(3, 600), undefined, -600, 100],
  ['without a level', at(9, 0), 'L1', 0, 100],
])('a customer %s', (_, progress, next, need, percent) => {
  expect([progress.next?.customerLevelName, progress.need, growthPercent(progress)]).toEqual([next, need, percent]);
});

test('a future right is listed once, with the lowest level that grants it', () => {
  expect(rightsToCome(levels, at(1))).toEqual([
    { ...c, customerLevelId: 2 },
    { ...d, customerLevelId: 3 },
  ]);
  expect(rightsToCome(levels, at(3))).toEqual([]);
});
