import { Fetch } from '../../core/request/fetch';
import type { AppUpgrade } from '../../core/types';

/** What an order awaiting payment tells the home screen. */
export interface AwaitingOrder {
  id: string;
  orderTimeOut?: string;
  tradeItems?: { pic?: string }[];
  tradePrice?: { discountsPrice?: number; pointsPrice?: number };
}

const post = (body: object) => ({ method: 'POST', body: JSON.stringify(body) });

export const mainWebapi = {
  messagePage: (params: { pageSize: number; pageNum: number }) =>
    Fetch<{ noticeNum?: number; preferentialNum?: number }>('/appMessage/page', post(params)),
  fetchUpgradeInfo: () => Fetch<AppUpgrade>('/mobile-setting/get-app-upgrade-setting'),
  fetchBaseConfig: () => Fetch<{ bossContactPhone?: string; onlineFlag?: boolean }>('/system/baseConfig'),
  /** Orders whose payment deadline is running. */
  getTradeCountdown: () => Fetch<{ tradeVOList?: AwaitingOrder[] }>('/trade/countdown/0'),
  closeTradeCountdown: () => Fetch('/trade/countdown/close', post({})),
};
