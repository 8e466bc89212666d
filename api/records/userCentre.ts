import type { Id } from './common';
import { extra, record, value } from './request';
import type { AwaitingOrder } from './trade';

/** An entry of the service menu, as the operator has set it up. */
export interface ServiceEntry {
  id: number;
  /** "shouhuo", "lingquan", "jifen" and "pingjia" are built in. */
  key?: string;
  type?: number | string;
  /** The name of its picture. */
  img?: string;
  text: string;
  /** The link that it opens; built-in entries have none. */
  link?: object | null;
  /** False: not shown. */
  checked?: boolean;
}

/** How the operator has set up the user centre. The server sends it as JSON text. */
export interface PersonalConfig {
  topConfig?: {
    /** "CUSTOMER": a picture of the operator is the background; otherwise the theme's colours are. */
    type?: number | string;
    avatar?: 'LEFT' | 'CENTER';
    /** "YES" offers the sign-in. */
    signIn?: string;
    backgroundImage?: string;
    textColor?: string;
  };
  utilsConfig?: ServiceEntry[];
  advertisements?: { id: Id; img?: string; link?: object | null }[];
}

/** The numbers of orders that wait for each step. */
export interface TradeTodo {
  waitPay?: number;
  waitDeliver?: number;
  waitReceiving?: number;
  waitEvaluate?: number;
  refund?: number;
}

/** The money that the employer has put on the buyer's account at a cake shop. */
interface CakeAccount {
  user_money?: number;
  user_money_old?: number;
  user_money_pn?: number;
}

/** The bar that offers a paid membership, or shows a member his own. */
export interface PaymemberSetting {
  openFlag?: boolean | number;
  enable?: boolean;
  /** The buyer is a member. */
  hasOpen?: boolean;
  hasBackground?: string;
  hasColor?: string;
  hasContext?: string;
  notHasBackground?: string;
  notHasColor?: string;
  /** The server spells this name differently from `hasContext`. */
  notHasContent?: string;
}

export const userCentreRequests = {
  'GET /personal/config/details': record<{ context?: string }>(),
  /** The names of the counts are our own, and still to be confirmed with the server's developers. */
  'GET /trade/todo/null': record<TradeTodo>(),
  'GET /trade/countdown/1': record<{ tradeVOList?: AwaitingOrder[] }>(),
  'POST /userGiftCard/getUserGiftCardNum': record<{ useNum?: number }, object>('reads'),
  'POST /dangaoss/queryCustomerBeilingReord': record<CakeAccount, { userId: string }>('reads'),
  'POST /movieactivitycustomer/queryCustomerBeilingReord': record<
    { totalRemain?: number },
    { userId: string; version: '1.0' }
  >('reads'),
  'GET /queryBalance': value<number>(),
  /** `isOpen`: goods can be bought on credit, which the mall calls `alias`. */
  'GET /pay/getCreditConfig': extra(record<{ alias?: string; isOpen?: boolean | number }>()),
  'GET /paymember/setting': extra(record<PaymemberSetting>()),
};
