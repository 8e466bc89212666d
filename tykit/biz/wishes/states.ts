import type { WishListVO } from '~/api/records/help';
import { look } from '~/tykit/look';

/** The server's states of a wish. */
export const WishStatus = { SUBMITTED: 0, WORKED_ON: 1, ACHIEVED: 2, VOIDED: 3, REJECTED: 4 } as const;

const states: Record<number, { text: string; color: string }> = {
  [WishStatus.SUBMITTED]: { text: '已提交', color: '#3D7EFF' },
  [WishStatus.WORKED_ON]: { text: '实现中', color: '#FF8A1F' },
  [WishStatus.ACHIEVED]: { text: '已达成', color: '#1FA85A' },
  [WishStatus.VOIDED]: { text: '已作废', color: look.soft },
  [WishStatus.REJECTED]: { text: '被驳回', color: look.wrong },
};
export const stateOf = ({ status = -1 }: Pick<WishListVO, 'status'>) =>
  states[status] ?? { text: '', color: look.soft };

/** Whether the buyer can still change the wish. */
export const isOpen = ({ status }: Pick<WishListVO, 'status'>): boolean =>
  status === WishStatus.SUBMITTED || status === WishStatus.REJECTED;

/** The shops that sell the goods, by the server's number. */
export const platforms = ['京东商城', '华为商城'] as const;
