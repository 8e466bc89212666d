import type { EnterpriseInfo, LoginRecord } from '~/api/records/account';
import { drafts } from '~/tykit/form/drafts';
import { accountToComplete } from './incomplete';

/** The review states of a company (`enterpriseCheckState`). 0 means that the account is a person's. */
export const UNDER_REVIEW = 1;
export const APPROVED = 2;
export const REFUSED = 3;

/** An enterprise's information while it is filled in. */
export type CompanyState = {
  enterpriseInfoVO: EnterpriseInfo;
  enterpriseCheckState: number;
  /** The information was submitted and refused. False if the registration was interrupted before any was submitted. */
  isRefused: boolean;
  /** The reason for the refusal, if the mall gives one. */
  enterpriseCheckTip: string;
};

export const noCompany: CompanyState = {
  enterpriseInfoVO: {},
  enterpriseCheckState: 0,
  isRefused: false,
  enterpriseCheckTip: '',
};

const draftOf = (customerId = '') => `company ${customerId}`;

/** The company of a login record. While it can still be submitted, it includes what the user has typed since. */
export function companyIn(record: LoginRecord): CompanyState {
  const enterpriseCheckState = Number(record.enterpriseCheckState ?? 0);
  const info = { ...record.enterpriseInfoVO, inviteCode: record.inviteCode ?? '' };
  const isReadOnly = enterpriseCheckState === UNDER_REVIEW || enterpriseCheckState === APPROVED;
  const isRefused = enterpriseCheckState === REFUSED && Boolean(record.enterpriseInfoVO?.enterpriseName);
  return {
    enterpriseInfoVO: isReadOnly ? info : drafts.over(draftOf(record.customerId), info),
    enterpriseCheckState,
    isRefused,
    enterpriseCheckTip: (isRefused && record.enterpriseCheckReason) || '',
  };
}

/** Adds a typed change, and keeps it as a draft. */
export function withTyped({ enterpriseInfoVO }: CompanyState, change: EnterpriseInfo) {
  drafts.keep(draftOf(accountToComplete()), change);
  return { enterpriseInfoVO: { ...enterpriseInfoVO, ...change } };
}
export const isCompanyTyped = (): boolean => drafts.has(draftOf(accountToComplete()));
/** Deletes the draft, after it was submitted or given up. */
export const dropTyped = (customerId?: string): void => drafts.drop(draftOf(customerId));
