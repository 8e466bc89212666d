import type { CreditApplyRecordVo } from '~/api/records/credit';

/** The views of the screen, by the state of the application. */
export type Face = 'form' | 'reviewed' | 'refused' | 'approved';

/** After a changed limit the form opens again, since the limit can be changed repeatedly. Credit is granted once. */
export function faceOf({ auditStatus }: CreditApplyRecordVo, isChangeFlag: 0 | 1, isEdit: boolean): Face {
  if (isEdit) return 'form';
  if (auditStatus === 0 || auditStatus === 3) return 'reviewed';
  if (auditStatus === 1) return 'refused';
  return auditStatus === 2 && !isChangeFlag ? 'approved' : 'form';
}

/** The screen's title. Until the application has loaded it is that of a new application. */
export function titleOf(alias: string, isChangeFlag: 0 | 1, record: CreditApplyRecordVo | undefined): string {
  if (!record) return `${alias}申请`;
  const status = record.auditStatus ?? undefined;
  if (status === 3 || (isChangeFlag && (status === undefined || status < 2))) return '变更额度';
  return status === 0 || status === 1 || status === 2 ? `${alias}审核` : `${alias}申请`;
}
