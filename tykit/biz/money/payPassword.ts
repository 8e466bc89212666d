import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { alertFailure, succeeded } from '~/core/request/answer';
import { toDate } from '~/core/util/date';
import { Confirm } from '~/tykit/modal/alerts';

/** The number of wrong entries that locks the pay password. */
export const TRIES = 3;
const LOCK = 30 * 60_000;

/**
 * The server's count of consecutive wrong pay passwords; 0 after a lock has ended. A server that names no time of a lock
 * may keep the count of an old one: then 3 mean a lock only if the last entry `wasWrong` just now.
 */
export async function readMistakes(wasWrong = false): Promise<number> {
  const answer = await ask('GET /customer/getLoginCustomerInfo');
  const { payErrorTime, payLockTime } = answer.context ?? {};
  const count = Number(payErrorTime ?? 0);
  const counts = payLockTime ? toDate(payLockTime).getTime() + LOCK > serverNow() : wasWrong || count < TRIES;
  return counts ? count : 0;
}

/** Whether the buyer can use his pay password. If not, he is told why. `what` names the feature that needs it. */
export async function isPayPwdValid(what: string): Promise<boolean> {
  const answer = await ask('POST /isPayPwdValid');
  if (succeeded(answer)) return true;
  if (answer.code === 'K020023') {
    Confirm({
      text: `您还没有设置支付密码，暂时无法使用${what}`,
      okText: '设置支付密码',
      okFn: () => msg.emit('router: goToNext', { routeName: 'PayPassword', forget: true }),
      cancelText: '取消',
    });
  } else alertFailure(answer);
  return false;
}
