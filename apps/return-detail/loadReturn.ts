import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';

interface Known {
  detail: Partial<ReturnOrderVO>;
  /** Why it came to nothing. */
  rejectReason: string;
  /** The mall has points. */
  hasPoints: boolean;
}

/** A return, with the reason of a refusal. One that is not the buyer's gives way to the list of his own. */
export async function loadReturn(rid: string): Promise<ApiResponse<Known>> {
  const [answer, points] = await Promise.all([ask('POST /return/:rid', { rid }), ask('GET /pointsConfig')]);
  if (!succeeded(answer)) {
    // Whose login has expired comes back to this return.
    if (isDecided(answer) && !answer.isTold) {
      tipFailure(answer);
      msg.emit('router: replace', { routeName: 'RefundList' });
    }
    return { ...answer, context: undefined };
  }
  const { context: detail } = answer;
  const isMoneyRefused = detail.returnFlowState === 'REJECT_REFUND';
  const rejectReason = isMoneyRefused ? await refusals(rid) : (detail.rejectReason ?? '');
  return { ...answer, context: { detail, rejectReason, hasPoints: points.context?.status === 1 } };
}

async function refusals(rid: string): Promise<string> {
  const { context } = await ask('GET /account/refundOrders/:returnOrderNo', { returnOrderNo: rid });
  return (context?.refundOrderResponseList ?? []).map(({ refuseReason = '' }) => `${refuseReason} `).join('');
}
