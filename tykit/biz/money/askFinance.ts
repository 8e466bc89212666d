import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { IsLate } from '~/core/util/runs';
import { Confirm } from '~/tykit/modal/alerts';

/** Offers to ask the buyer's finance department by e-mail to pay the bill. `isLate`: the buyer has left the cashier. */
export async function askFinance(orderId: string, isLate: IsLate, onTold: () => void): Promise<void> {
  const { context: addresses = [], ...answer } = await ask('GET /customer/emailList');
  if (isLate()) return;
  if (!succeeded(answer)) return tipFailure(answer);
  const tell = async () => {
    if (!addresses.length) {
      return Confirm({
        text: '请维护财务邮箱',
        okText: '确定',
        okFn: () => msg.emit('router: goToNext', { routeName: 'UserEmail' }),
      });
    }
    const sent = await ask('POST /customer/email/sendToFinance/:orderId', { orderId });
    if (isLate()) return;
    if (!succeeded(sent)) return tipFailure(sent);
    onTold();
  };
  Confirm({
    title: '银联企业付款需在PC上进行完成',
    text: '系统会同时发送邮件至财务邮箱',
    okText: '通知财务',
    okFn: tell,
    cancelText: '更换支付方式',
  });
}
