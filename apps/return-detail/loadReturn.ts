import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { type ApiResponse, succeeded } from '~/core/request/answer';

export interface Known {
  detail: Partial<ReturnOrderVO>;
  /** The reason for a refusal. */
  rejectReason: string;
}

/** Loads a return with the reason for a refusal. Refused refunds keep theirs in a separate record. */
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
