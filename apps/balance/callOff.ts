import { ask } from '../../api/ask';
import type { Id } from '../../api/records/common';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Alert, Confirm } from '../../tykit/modal/alerts';

/** Calls an application to withdraw money off, after a question. `done` shows how things stand then. */
export function callOff(dcId: Id, done: () => void): void {
  const go = async () => {
    const answer = await ask('GET /draw/cash/cancel/:dcId', { dcId });
    if (answer.isTold) return;
    if (!succeeded(answer)) return Alert({ text: answer.message, fn: done });
    tip('操作成功');
    done();
  };
  Confirm({ text: '是否确认取消当前提现申请', okText: '确认', okFn: () => void go(), cancelText: '再想想' });
}
