import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { alertFailure } from '~/core/request/answer';
import { Confirm } from '~/tykit/modal/alerts';

const CALLED_OFF = 1;

/** Cancels an application to withdraw money, after a question. `done` then shows the new state. */
export function callOff(dcId: Id, done: () => void): void {
  const go = () =>
    submitOnce({
      what: ['cancelled withdrawal', dcId],
      send: () => ask('GET /draw/cash/cancel/:dcId', { dcId }),
      lookUp: () => ask('GET /draw/cash/detail/:dcId', { dcId }),
      find: ({ customerDrawCashVO }) => customerDrawCashVO?.customerOperateStatus === CALLED_OFF,
      place: '提现记录',
      route: { routeName: 'BalanceCashRecord' },
      done: () => {
        tip('操作成功');
        done();
      },
      refused: (answer) => alertFailure(answer, done),
    });
  Confirm({ text: '是否确认取消当前提现申请', okText: '确认', okFn: go, cancelText: '再想想' });
}
