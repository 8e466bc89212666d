import type { ReturnOrderVO } from '~/api/records/returns';
import { Const } from '~/tykit/constants';

type Returned = Pick<Partial<ReturnOrderVO>, 'returnType' | 'returnFlowState'>;

/** Collected at the buyer's door. */
export const isCollected = ({ returnWay = {} }: Pick<Partial<ReturnOrderVO>, 'returnWay'>): boolean => '2' in returnWay;

export const typeText = ({ returnType }: Returned): string => (returnType === 'RETURN' ? '退货退款' : '仅退款');

/** How far a return has come; nothing for a state that its kind does not know. */
export function stateText({ returnType, returnFlowState = '' }: Returned): string {
  const texts: Record<string, string> = returnType === 'RETURN' ? Const.returnGoodsState : Const.returnMoneyState;
  return texts[returnFlowState] ?? '';
}

/** The buyer has to say how the goods are sent. */
export const awaitsShipment = ({ returnType = 'RETURN', returnFlowState }: Returned): boolean =>
  returnType === 'RETURN' && returnFlowState === 'AUDIT';
export const isCancellable = ({ returnFlowState }: Returned): boolean => returnFlowState === 'INIT';
