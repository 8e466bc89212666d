import type { SignState } from './index';

type Rewards = Pick<
  SignState,
  'pointsIsOpen' | 'pointFlag' | 'signPoint' | 'growthValueIsOpen' | 'growthFlag' | 'growthValue'
>;

export const bringsPoints = ({ pointsIsOpen, pointFlag }: Rewards): boolean => pointsIsOpen && Boolean(pointFlag);

/** What one sign-in brings: amounts with their names, as far as the mall has them. */
export const rewardsOf = (state: Rewards): (readonly [amount: number, unit: string])[] => [
  ...(bringsPoints(state) ? [[state.signPoint ?? 0, '积分'] as const] : []),
  ...(state.growthValueIsOpen && state.growthFlag ? [[state.growthValue ?? 0, '成长值'] as const] : []),
];

/** "10积分,10成长值"; empty when it brings nothing. */
export const rewardText = (state: Rewards): string =>
  rewardsOf(state)
    .map((reward) => reward.join(''))
    .join();
