import type { CustomerDrawCashVO } from '~/api/records/money';

/** The state of an application to withdraw money. */
export function drawCashStatusText({ customerOperateStatus, auditStatus, drawCashStatus }: CustomerDrawCashVO): string {
  if (customerOperateStatus === 1) return '已取消';
  if (auditStatus === 0) return '待审核';
  if (auditStatus === 1) return '已打回';
  return auditStatus === 2 ? ({ 1: '待审核', 2: '已完成' }[drawCashStatus ?? 0] ?? '') : '';
}
/** The application awaits its audit, so it can be cancelled. */
export const isOpen = ({ customerOperateStatus, auditStatus }: CustomerDrawCashVO): boolean =>
  customerOperateStatus === 0 && auditStatus === 0;
