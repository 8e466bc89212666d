import { ask } from '~/api/ask';
import type { CommittedTrade } from '~/api/records/checkout';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { addZero } from '~/core/util/format';
import { Confirm } from '~/tykit/modal/alerts';
import { total } from '../cardSplit';

interface Agreed {
  /** The amount that the checkout has shown. Absent when it hasn't shown any, as after a restart. */
  shown: number | undefined;
  /** The buyer pays by a bank transfer, which he reports. */
  isOffline: boolean;
  /** The buyer has opened another screen, and only gets a message there. */
  hasLeft: boolean;
}

const toOrders = () => msg.emit('router: replace', { routeName: 'OrderList' });
const costs = ({ price }: CommittedTrade) => Number(price) > 0;

/**
 * Leads the buyer on after his orders were placed. Orders that cost nothing are settled at once, or they would stay
 * unpaid for ever. For the others the cashier opens, or the results page if they are paid by transfer. If their sum
 * differs from the amount that the checkout has shown, the buyer is told first.
 */
export async function leadToPayment(
  trades: readonly CommittedTrade[],
  { shown, isOffline, hasLeft }: Agreed,
): Promise<void> {
  const [first] = trades;
  if (!first) return toOrders();
  const free = trades.filter((trade) => !costs(trade));
  const settled = free.length
    ? await ask('POST /pay/default', { body: { tradeIds: free.map(({ tid }) => tid) } })
    : undefined;
  const isSettled = !settled || succeeded(settled);
  if (!isSettled) tipFailure(settled);
  const due = trades.filter(costs);
  if (hasLeft) return tip(due.length ? '订单已提交，请在待付款订单中支付' : '订单已提交');
  if (!due.length) {
    if (!isSettled) return toOrders();
    const { tid, parentTid } = first;
    return msg.emit('router: replace', { routeName: 'PaySuccess', tid, parentTid, payType: 'online' });
  }
  const goOn = () =>
    msg.emit(
      'router: replace',
      // Orders that could not be settled are paid along with the others.
      isOffline
        ? { routeName: 'OrderResults', results: due }
        : { routeName: 'PayOrder', trades: isSettled ? due : [...trades] },
    );
  const sum = total(due.map(({ price }) => Number(price)));
  if (shown === undefined || sum === shown) return goOn();
  Confirm({
    title: '提醒',
    text: `订单已提交，应付金额为¥${addZero(sum)}，与确认订单时的¥${addZero(shown)}不同`,
    okText: '继续支付',
    okFn: goOn,
    cancelText: '查看订单',
    cancelFn: toOrders,
  });
}
