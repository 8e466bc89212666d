import { createHash } from 'node:crypto';
import { held, type Mall, picture } from './mall';

/** Details that customers enter to complete their account. */
export interface PersonDetail {
  contactName?: string;
  contactPhone?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  streetId?: number;
  customerAddress?: string;
  birthDay?: string;
  gender?: number;
}

/** Details of an enterprise. */
export interface Company {
  enterpriseId?: string;
  enterpriseName?: string;
  socialCreditCode?: string;
  businessNatureType?: number;
  businessIndustryType?: number;
  businessEmployeeNum?: number;
  businessLicenseUrl?: string;
}

export interface Customer {
  customerId: string;
  /** The mobile number, which is also the account's name. */
  account: string;
  /** The name that others see. At first it is the masked phone number, or empty while details are missing. */
  name: string;
  avatar: string;
  /** Absent if the customer has registered by SMS code, WeChat or the carrier. */
  passwordDigest?: string;
  payPasswordDigest?: string;
  /** 0 awaiting review, 1 approved, 2 refused. */
  checkState: number;
  checkReason?: string;
  /** 0 not an enterprise; enterprises: 1 under review, 2 approved, 3 refused. */
  enterpriseCheckState: number;
  enterpriseCheckReason?: string;
  detail?: PersonDetail;
  idNumber?: string;
  company?: Company;
  /** The code with which this customer invites others. */
  inviteCode: string;
  /** The code with which the account was registered. */
  usedInviteCode?: string;
  /** Until the new member's coupons have been shown to him. */
  isNew?: boolean;
  wechat?: { openId: string; since: number };
  /** 1: the customer has asked to close the account. */
  logOutStatus?: number;
  /** When the account will be closed. */
  closesAt?: number;
  /** The customer has had the reward for a complete profile. */
  isRewarded?: boolean;
  /** When the account was made. */
  joinTime: number;
}

/** A phone number with its middle masked, for other customers to see. */
export const hidden = (account: string): string => `${account.slice(0, 3)}****${account.slice(7)}`;
/** The name that the customer has entered; empty while it is still the masked phone number. */
export const ownName = ({ name }: Customer): string => (/\*/.test(name) ? '' : name);

const SALT = process.env.EXPO_PUBLIC_PASSWORD_SALT || 'mall';

/** The digest that the app sends instead of a password. */
export const digest = (password: string): string => createHash('sha256').update(`${SALT}${password}`).digest('hex');

/** Accounts under review can only be completed. */
const mayShop = ({ checkState, enterpriseCheckState }: Customer) =>
  checkState === 1 && (enterpriseCheckState === 0 || enterpriseCheckState === 2);

const TOKEN_LIFE = 30 * 24 * 3_600_000;

/** All accounts, and the tokens of open logins. */
const register = held((mall) => {
  const approved = {
    checkState: 1,
    passwordDigest: digest('mall2027'),
    payPasswordDigest: digest('123456'),
    joinTime: mall.now() - 180 * 24 * 3_600_000,
  };
  const first: Customer[] = [
    {
      ...approved,
      customerId: 'c1001',
      account: '13812345678',
      name: '林小满',
      avatar: picture('🧑‍💻'),
      enterpriseCheckState: 2,
      inviteCode: 'LXM2027A',
      detail: {
        contactName: '小满',
        gender: 0,
        birthDay: '1992-05-21',
        provinceId: 330000,
        cityId: 330100,
        areaId: 330106,
        streetId: 330106002,
        customerAddress: '文三路90号3幢1201室',
      },
      idNumber: '330106199205211226',
      company: {
        enterpriseId: 'e1001',
        enterpriseName: '杭州云栖科技有限公司',
        socialCreditCode: '91330106MA2B0K9X3T',
        businessNatureType: 3,
        businessIndustryType: 8,
        businessEmployeeNum: 2,
        businessLicenseUrl: picture('📄'),
      },
    },
    {
      ...approved,
      customerId: 'c1002',
      account: '13987654321',
      name: '周明远',
      avatar: picture('👨‍🍳'),
      enterpriseCheckState: 0,
      inviteCode: 'ZMY2027B',
    },
  ];
  return {
    customers: new Map(first.map((customer) => [customer.customerId, customer])),
    tokens: new Map<string, { customerId: string; until: number }>(),
  };
});

export function people(mall: Mall) {
  const { customers, tokens } = register(mall);
  const add = (customer: Customer) => {
    customers.set(customer.customerId, customer);
    return customer;
  };
  const isOpen = ({ closesAt }: Customer) => closesAt === undefined || closesAt > mall.now();
  const holder = (token: string): Customer | undefined => {
    const login = tokens.get(token);
    const customer = login && login.until > mall.now() ? customers.get(login.customerId) : undefined;
    return customer && isOpen(customer) ? customer : undefined;
  };
  return {
    customers,
    byAccount: (account: string) =>
      [...customers.values()].find((customer) => customer.account === account && isOpen(customer)),
    /** Creates an account: approved, and a person's, unless `more` says otherwise. */
    join: (account: string, more: Partial<Customer>) =>
      add({
        customerId: `c${1001 + customers.size}`,
        account,
        name: hidden(account),
        avatar: picture('🙂'),
        checkState: 1,
        enterpriseCheckState: 0,
        inviteCode: digest(account).slice(0, 8).toUpperCase(),
        isNew: true,
        joinTime: mall.now(),
        ...more,
      }),
    /** Creates a login token. */
    enter(customer: Customer): string {
      const token = digest(`${customer.customerId} ${mall.now()} ${tokens.size}`);
      tokens.set(token, { customerId: customer.customerId, until: mall.now() + TOKEN_LIFE });
      return token;
    },
    leave: (token: string) => tokens.delete(token),
    /** The account of a token, also while it is under review. */
    holder,
    /** The customer of a token, if he may use the mall. */
    bearer(token: string): Customer | undefined {
      const customer = holder(token);
      return customer && mayShop(customer) ? customer : undefined;
    },
    mayShop,
  };
}

/** The customer that tests and pictures use. */
export const firstCustomer = (mall: Mall): Customer => people(mall).customers.get('c1001') as Customer;
