import type { ReturnOrderVO } from '~/api/records/returns';
import { Const } from '~/tykit/constants';

type Returned = Pick<Partial<ReturnOrderVO>, 'returnType' | 'returnFlowState' | 'returnWay'>;

/** Collected at the buyer's door: he has nothing to send. */
export const isCollected = ({ returnWay = {} }: Pick<Returned, 'returnWay'>): boolean => '2' in returnWay;

export const typeText = ({ returnType }: Returned): string => (returnType === 'RETURN' ? '退货退款' : '仅退款');

/** How far a return has come; nothing for a state that its kind does not know. */
export function stateText({ returnType, returnFlowState = '', ...how }: Returned): string {
  if (returnType === 'RETURN' && returnFlowState === 'AUDIT' && isCollected(how)) return '待上门取件';
  const texts: Record<string, string> = returnType === 'RETURN' ? Const.returnGoodsState : Const.returnMoneyState;
  return texts[returnFlowState] ?? '';
}

/** The buyer has to send the goods and say how. */
export const awaitsShipment = ({ returnType = 'RETURN', returnFlowState, ...how }: Returned): boolean =>
  returnType === 'RETURN' && returnFlowState === 'AUDIT' && !isCollected(how);
export const isCancellable = ({ returnFlowState }: Returned): boolean => returnFlowState === 'INIT';
