import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { Confirm } from '~/tykit/modal/alerts';

/** The customer's enrolment state for payments that are split among sellers. */
export interface RealName {
  text: string;
  /** The customer has to enrol first, or to wait for the review. */
  isHeldBack: boolean;
  notice?: { title: string; text: string; okText: string };
}

const NOT_ENROLLED = '未认证';
const states = [NOT_ENROLLED, '审核中', '已实名', '审核失败'];
const refusals: Record<string, { state: string; title: string; okText: string }> = {
  K010056: { state: NOT_ENROLLED, title: '认证', okText: '去认证' },
  K010057: { state: '审核中', title: '提示', okText: '查看' },
  K010061: { state: '审核失败', title: '提示', okText: '查看' },
};

/** Absent while the mall splits no payments: then customers need not enrol. */
export async function askRealName(): Promise<RealName | undefined> {
  const gateway = await ask('GET /ledgeraccount/checkGatewayOpen');
  if (!succeeded(gateway) || !gateway.context) return undefined;
  const answer = await ask('GET /ledgeraccount/state');
  if (succeeded(answer)) return { text: states[answer.context.state ?? 0] ?? NOT_ENROLLED, isHeldBack: false };
  const { state = NOT_ENROLLED, title, okText } = refusals[answer.code] ?? {};
  const notice = title && okText && answer.message ? { title, text: answer.message, okText } : undefined;
  return { text: state, isHeldBack: true, notice };
}

export const openRealName = (): void => msg.emit('router: goToNext', { routeName: 'RealNameAuthentication' });

/** Tells the customer what he still has to do, and offers to open the enrolment. */
export function tellRealName({ notice }: RealName): void {
  if (notice) Confirm({ ...notice, okFn: openRealName, cancelText: '取消' });
}
