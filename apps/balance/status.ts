import type { CustomerDrawCashVO } from '../../api/records/money';

/** How far an application to withdraw money has come. */
export function drawCashStatusText({ customerOperateStatus, auditStatus, drawCashStatus }: CustomerDrawCashVO): string {
  if (Number(customerOperateStatus) === 1) return '已取消';
  if (Number(auditStatus) === 0) return '待审核';
  if (Number(auditStatus) === 1) return '已打回';
  return Number(auditStatus) === 2 ? ({ 1: '待审核', 2: '已完成' }[drawCashStatus ?? 0] ?? '') : '';
}
/** It awaits its audit, so it can be called off. */
export const isOpen = ({ customerOperateStatus, auditStatus }: CustomerDrawCashVO): boolean =>
  Number(customerOperateStatus) === 0 && Number(auditStatus) === 0;
