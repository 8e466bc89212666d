import type {
  CustomerLevelRightsVO,
  CustomerLevelVO,
  CustomerLevelWithRightsByCustomerIdResponse,
} from '~/api/records/membership';

type Mine = CustomerLevelWithRightsByCustomerIdResponse;

export interface LevelProgress {
  /** The level that the customer holds. */
  held?: CustomerLevelVO;
  next?: CustomerLevelVO;
  isLastOne: boolean;
  growth: number;
  /** What he lacks for the next level. He may have reached it before it was given to him: then it is 0 or less. */
  need: number;
}

/** How far a customer has come among the levels, which begin with the lowest. */
export function progressOf(levels: readonly CustomerLevelVO[], mine: Partial<Mine>): LevelProgress {
  const at = levels.findIndex(({ customerLevelId }) => String(customerLevelId) === String(mine.customerLevelId));
  const growth = mine.customerGrowthValue ?? 0;
  // Whoever holds none of them has the first one before him.
  const next = levels[at + 1];
  const isLastOne = at >= 0 && !next;
  return { held: levels[at], next, isLastOne, growth, need: (next?.growthValue ?? 0) - growth };
}

/** The same in words. A level is given a little later than it is reached. */
export const wayToNext = ({ isLastOne, next, need }: LevelProgress): string =>
  isLastOne ? '您已达到最高等级' : `距离 ${next?.customerLevelName ?? ''} 等级还差 ${Math.max(1, need)}`;

/** The same from 0 to 100. On the highest level it is how far its own threshold has been reached. */
export function growthPercent({ held, next, growth }: LevelProgress): number {
  const goal = (next ?? held)?.growthValue ?? 0;
  return goal > 0 ? Math.min(100, (growth / goal) * 100) : 100;
}

export type RightToCome = CustomerLevelRightsVO & Pick<CustomerLevelVO, 'customerLevelId'>;

/** What higher levels give and the customer's own doesn't, each with the lowest level that gives it. */
export function rightsToCome(levels: readonly CustomerLevelVO[], { held, next }: LevelProgress): RightToCome[] {
  const known = new Set(held?.customerLevelRightsVOS?.map(({ rightsId }) => rightsId));
  const higher = next ? levels.slice(levels.indexOf(next)) : [];
  return higher.flatMap(({ customerLevelId, customerLevelRightsVOS = [] }) =>
    customerLevelRightsVOS.flatMap((right) => {
      if (known.has(right.rightsId)) return [];
      known.add(right.rightsId);
      return { ...right, customerLevelId };
    }),
  );
}
