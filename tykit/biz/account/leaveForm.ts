import { Confirm } from '../../modal/alerts';

/** Leaves a form. One with something typed in it asks first: it would be lost. */
export function leaveForm(isTyped: boolean, leave: () => void): void {
  if (!isTyped) return leave();
  Confirm({
    title: '确定离开吗？',
    text: '填写的信息还没有提交，离开后需要重新填写',
    cancelText: '继续填写',
    okText: '离开',
    okFn: leave,
  });
}
