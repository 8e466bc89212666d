import type { LedgerRelMobileVO } from '~/api/records/bankAccounts';

const UNDER_AUDIT = 0;
const REFUSED = 2;
const FAILED = 3;

type Binding = Pick<LedgerRelMobileVO, 'checkState' | 'rejectReason' | 'bindState'>;

/** The state of the binding; undefined where the customer can apply. An application under audit has priority. */
export function progressOf({ checkState, bindState }: Binding): '审核中' | '绑定中' | '已绑定' | undefined {
  if (checkState === UNDER_AUDIT) return '审核中';
  if (checkState === REFUSED) return undefined;
  return bindState === 1 ? '绑定中' : bindState === 2 ? '已绑定' : undefined;
}

/** The reasons why the customer has to apply again. */
export const setbacksOf = ({ checkState, rejectReason = '', bindState }: Binding): string[] => [
  ...(checkState === REFUSED ? [`已驳回，原因：${rejectReason}`] : []),
  ...(bindState === FAILED ? ['绑定失败'] : []),
];
