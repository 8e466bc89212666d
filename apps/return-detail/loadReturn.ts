import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { type ApiResponse, succeeded } from '~/core/request/answer';

export interface Known {
  detail: Partial<ReturnOrderVO>;
  /** Why it came to nothing. */
  rejectReason: string;
}

/** A return, with the reason of a refusal. */
export async function loadReturn(rid: string): Promise<ApiResponse<Known>> {
  const answer = await ask('POST /return/:rid', { rid });
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const { context: detail } = answer;
  const isMoneyRefused = detail.returnFlowState === 'REJECT_REFUND';
  const rejectReason = isMoneyRefused ? await refusals(rid) : (detail.rejectReason ?? '');
  return { ...answer, context: { detail, rejectReason } };
}

async function refusals(rid: string): Promise<string> {
  const { context } = await ask('GET /account/refundOrders/:returnOrderNo', { returnOrderNo: rid });
  return (context?.refundOrderResponseList ?? []).map(({ refuseReason = '' }) => `${refuseReason} `).join('');
}
