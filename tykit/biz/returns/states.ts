import type { ReturnOrderVO } from '~/api/records/returns';
import { Const } from '~/tykit/constants';

type Returned = Pick<Partial<ReturnOrderVO>, 'returnType' | 'returnFlowState'>;

/** A carrier collects the goods from the buyer. */
export const isCollected = ({ returnWay = {} }: Pick<Partial<ReturnOrderVO>, 'returnWay'>): boolean => '2' in returnWay;

export const typeText = ({ returnType }: Returned): string => (returnType === 'RETURN' ? '退货退款' : '仅退款');

/** The state of a return in words; empty for a state that its kind doesn't have. */
export function stateText({ returnType, returnFlowState = '' }: Returned): string {
  const texts: Record<string, string> = returnType === 'RETURN' ? Const.returnGoodsState : Const.returnMoneyState;
  return texts[returnFlowState] ?? '';
}

/** Whether the buyer still has to enter how he sends the goods. */
export const awaitsShipment = ({ returnType = 'RETURN', returnFlowState }: Returned): boolean =>
  returnType === 'RETURN' && returnFlowState === 'AUDIT';
export const isCancellable = ({ returnFlowState }: Returned): boolean => returnFlowState === 'INIT';
