import type {
  CustomerLevelRightsVO,
  CustomerLevelVO,
  CustomerLevelWithRightsByCustomerIdResponse,
} from '~/api/records/membership';
import { isSameId } from '~/core/util/sameId';

type Mine = CustomerLevelWithRightsByCustomerIdResponse;

export interface LevelProgress {
  /** The customer's present level. */
  held?: CustomerLevelVO;
  next?: CustomerLevelVO;
  isLastOne: boolean;
  growth: number;
  /** The growth value missing for the next level. 0 or less if he has reached that level but not received it yet. */
  need: number;
}

/** The customer's progress through the levels, which are sorted from the lowest. */
export function progressOf(levels: readonly CustomerLevelVO[], mine: Partial<Mine>): LevelProgress {
  const at = levels.findIndex(({ customerLevelId }) => isSameId(customerLevelId, mine.customerLevelId));
  const growth = mine.customerGrowthValue ?? 0;
  // For a customer without a level, `at` is -1, so this is the first level.
  const next = levels[at + 1];
  const isLastOne = at >= 0 && !next;
  return { held: levels[at], next, isLastOne, growth, need: (next?.growthValue ?? 0) - growth };
}

/** The progress in words. At least 1 is missing, because levels are granted a little later than they are reached. */
export const wayToNext = ({ isLastOne, next, need }: LevelProgress): string =>
  isLastOne ? '您已达到最高等级' : `距离 ${next?.customerLevelName ?? ''} 等级还差 ${Math.max(1, need)}`;

/** The progress to the next level from 0 to 100. On the highest level it refers to that level's own threshold. */
export function growthPercent({ held, next, growth }: LevelProgress): number {
  const goal = (next ?? held)?.growthValue ?? 0;
  return goal > 0 ? Math.min(100, (growth / goal) * 100) : 100;
}

export type RightToCome = CustomerLevelRightsVO & Pick<CustomerLevelVO, 'customerLevelId'>;

/** The rights of higher levels that the customer's own level lacks, each with the lowest level that grants it. */
export function rightsToCome(levels: readonly CustomerLevelVO[], { held, next }: LevelProgress): RightToCome[] {
  const granted = new Set(held?.customerLevelRightsVOS?.map(({ rightsId }) => rightsId));
  const higher = next ? levels.slice(levels.indexOf(next)) : [];
  return higher.flatMap(({ customerLevelId, customerLevelRightsVOS = [] }) =>
    customerLevelRightsVOS.flatMap((right) => {
      if (granted.has(right.rightsId)) return [];
      granted.add(right.rightsId);
      return { ...right, customerLevelId };
    }),
  );
}
