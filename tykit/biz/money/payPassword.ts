import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { alertFailure, succeeded } from '~/core/request/answer';
import { toDate } from '~/core/util/date';
import { Confirm } from '~/tykit/modal/alerts';

/** Wrong entries that lock the pay password. */
export const TRIES = 3;
const LOCK = 30 * 60_000;

/** Wrong pay passwords in a row, as the server counts them. A lock that is over counts as none. */
export async function readMistakes(): Promise<number> {
  const answer = await ask('GET /customer/getLoginCustomerInfo');
  const { payErrorTime = 0, payLockTime } = answer.context ?? {};
  const isOver = payLockTime && toDate(payLockTime).getTime() + LOCK <= serverNow();
  return isOver ? 0 : Number(payErrorTime);
}

/** Whether the buyer may pay with his pay password. If not he is told why; `what` needs it. */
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
