import type { SignState } from './index';

type Rewards = Pick<
  SignState,
  'pointsIsOpen' | 'pointFlag' | 'signPoint' | 'growthValueIsOpen' | 'growthFlag' | 'growthValue'
>;

export const bringsPoints = ({ pointsIsOpen, pointFlag }: Rewards): boolean => pointsIsOpen && Boolean(pointFlag);

/** The rewards of one sign-in as amounts with their units. Rewards that the mall doesn't use are left out. */
export const rewardsOf = (state: Rewards): (readonly [amount: number, unit: string])[] => [
  ...(bringsPoints(state) ? [[state.signPoint ?? 0, '积分'] as const] : []),
  ...(state.growthValueIsOpen && state.growthFlag ? [[state.growthValue ?? 0, '成长值'] as const] : []),
];

/** "10积分,10成长值"; empty without a reward. */
export const rewardText = (state: Rewards): string =>
  rewardsOf(state)
    .map((reward) => reward.join(''))
    .join();
