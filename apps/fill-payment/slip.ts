import { formatBy } from '~/core/util/date';

/** A transfer as the buyer reports it, while he fills it in. */
export interface Slip {
  tid: string;
  accountId: string;
  /** The account as it is shown: its bank and its number. */
  accountNm: string;
  /** The day of the payment. */
  createTime: string;
  remark: string;
  /** The picture of the voucher. */
  encloses: string;
}

export const emptySlip = (tid: string, now: Date): Slip => ({
  tid,
  accountId: '',
  accountNm: '',
  createTime: formatBy(now, 'yyyy-MM-dd'),
  remark: '',
  encloses: '',
});

/** What was kept of a slip while its account was chosen. One of another order stays out. */
export const restored = (slip: Slip, kept: Partial<Slip> | undefined): Slip =>
  kept && (!kept.tid || kept.tid === slip.tid) ? { ...slip, ...kept, tid: slip.tid } : slip;
