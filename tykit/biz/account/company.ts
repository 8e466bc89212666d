import type { EnterpriseInfo, LoginRecord } from '~/api/records/account';
import { drafts } from '~/tykit/form/drafts';
import { accountToComplete } from './incomplete';

/** How the review of a company stands (`enterpriseCheckState`); 0 is a person. */
export const UNDER_REVIEW = 1;
export const APPROVED = 2;
export const REFUSED = 3;

/** An enterprise's information while it is filled in. */
export type CompanyState = {
  enterpriseInfoVO: EnterpriseInfo;
  enterpriseCheckState: number;
  /** It was handed in and refused. Who was interrupted before telling anything has not been. */
  isRefused: boolean;
  /** Why, where the mall gives a reason. */
  enterpriseCheckTip: string;
};

export const noCompany: CompanyState = {
  enterpriseInfoVO: {},
  enterpriseCheckState: 0,
  isRefused: false,
  enterpriseCheckTip: '',
};

const draftOf = (customerId = '') => `company ${customerId}`;

/** What a login record tells about a company, with what was typed since and can still be handed in. */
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

/** The user has typed something. */
export function withTyped({ enterpriseInfoVO }: CompanyState, change: EnterpriseInfo) {
  drafts.keep(draftOf(accountToComplete()), change);
  return { enterpriseInfoVO: { ...enterpriseInfoVO, ...change } };
}
export const isCompanyTyped = (): boolean => drafts.has(draftOf(accountToComplete()));
/** It has been handed in, or given up. */
export const dropTyped = (customerId?: string): void => drafts.drop(draftOf(customerId));
