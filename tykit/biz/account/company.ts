import type { EnterpriseInfo, LoginRecord } from '../../../api/records/account';

/** How the review of a company stands (`enterpriseCheckState`); 0 is a person. */
export const UNDER_REVIEW = 1;
export const APPROVED = 2;
export const REFUSED = 3;

/** An enterprise's information while it is filled in. */
export type CompanyState = {
  enterpriseInfoVO: EnterpriseInfo;
  enterpriseCheckState: number;
  /** Why it was refused. */
  enterpriseCheckTip: string;
  /** Something has been typed that is not handed in yet. */
  isTyped: boolean;
};

export const noCompany: CompanyState = {
  enterpriseInfoVO: {},
  enterpriseCheckState: 0,
  enterpriseCheckTip: '',
  isTyped: false,
};

/** What a login record tells about a company. */
export const companyIn = (record: LoginRecord): CompanyState => ({
  enterpriseInfoVO: { ...record.enterpriseInfoVO, inviteCode: record.inviteCode ?? '' },
  enterpriseCheckState: Number(record.enterpriseCheckState ?? 0),
  enterpriseCheckTip: record.enterpriseCheckReason ?? '',
  isTyped: false,
});

/** The user has typed something. */
export const withTyped = ({ enterpriseInfoVO }: CompanyState, change: EnterpriseInfo) => ({
  enterpriseInfoVO: { ...enterpriseInfoVO, ...change },
  isTyped: true,
});
