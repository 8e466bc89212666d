import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { type ApiResponse, heard, succeeded } from '~/core/request/answer';
import { withExtras } from '~/core/util/inTime';

export interface Known {
  detail: Partial<ReturnOrderVO>;
  /** Why it came to nothing. */
  rejectReason: string;
  /** The mall has points. */
  hasPoints: boolean;
}

/** A return, with the reason of a refusal. */
export async function loadReturn(rid: string, shown?: Known): Promise<ApiResponse<Known>> {
  const [answer, points] = await withExtras(ask('POST /return/:rid', { rid }), ask('GET /pointsConfig'));
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const { context: detail } = answer;
  const isMoneyRefused = detail.returnFlowState === 'REJECT_REFUND';
  const rejectReason = isMoneyRefused ? await refusals(rid) : (detail.rejectReason ?? '');
  return {
    ...answer,
    context: {
      detail,
      rejectReason,
      hasPoints: heard(points, ({ status }) => status === 1, Boolean(shown?.hasPoints)),
    },
  };
}

async function refusals(rid: string): Promise<string> {
  const { context } = await ask('GET /account/refundOrders/:returnOrderNo', { returnOrderNo: rid });
  return (context?.refundOrderResponseList ?? []).map(({ refuseReason = '' }) => `${refuseReason} `).join('');
}
