import { ask } from '~/api/ask';
import { type ApiResponse, succeeded } from '~/core/request/answer';

/** The ways to pay an order: at once through the cashier, or by a bank transfer that the buyer reports. */
export const ONLINE = { id: '0', name: '在线支付' } as const;
export const OFFLINE = { id: '1', name: '线下支付' } as const;
export type PayWay = typeof ONLINE | typeof OFFLINE;
/** All ways to pay, the usual one first. */
export const payWays: readonly PayWay[] = [ONLINE, OFFLINE];

/** Loads the ways to pay that the mall offers. */
export async function offeredPayWays(): Promise<ApiResponse<readonly PayWay[]>> {
  const answer = await ask('GET /sysconfig/paysetting/get-offline-pay-setting');
  if (!succeeded(answer)) return { ...answer, context: undefined };
  return { ...answer, context: answer.context.status === 1 ? payWays : [ONLINE] };
}
