import type { Id, MicroServicePage, PageRequest } from './common';
import { record, value } from './request';

export interface AppMessagePageRequest extends PageRequest {
  /** 0 offers, 1 notices. */
  messageType?: number;
}

/** A message of the buyer's message centre. */
export interface AppMessageVO {
  appMessageId: string;
  title?: string;
  content?: string;
  imgUrl?: string;
  /** 1: read. */
  isRead?: number;
  sendTime?: string;
  /** The link of the message, as JSON. */
  routeParam?: string;
  messageType?: number;
}

export interface AppMessagePageResponse {
  appMessageVOPage?: MicroServicePage<AppMessageVO>;
  /** Unread notices. */
  noticeNum?: number;
  /** Unread offers. */
  preferentialNum?: number;
}

/** The kinds of push messages that the buyer wants. */
export interface PushCustomerEnableVO {
  customerId?: string;
  enableStatus?: number;
  orderProgressRate?: number;
  returnOrderProgressRate?: number;
  accountAssets?: number;
  accountSecurity?: number;
  distribution?: number;
}
export interface PushCustomerEnableByIdResponse {
  pushCustomerEnableVO?: PushCustomerEnableVO;
}

/** The push service's token of this device. */
export interface UmengTokenAddRequest {
  /** The server misspells the name. */
  devlceToken?: string;
  /** 0 iOS, 1 Android. */
  platform?: number;
}

/** Customer service by channel; `status` 1: it is switched on. */
export interface QqDetail {
  qqOnlineServerRop?: {
    status?: number;
    /** Set if the service is meant for the phone app. */
    effectiveMobile?: number;
  };
  qqOnlineServerItemRopList?: { serviceItemId: Id; customerServiceName?: string; customerServiceAccount?: string }[];
}
export interface WeChatDetail {
  weChatOnlineServerRop?: { status?: number; groupStatus?: number; enterpriseId?: string; serviceUrl?: string };
  weChatOnlineServerItemRopList?: WeChatServiceItem[];
}
export interface WeChatServiceItem {
  serviceItemId: Id;
  customerServiceName?: string;
  serviceUrl?: string;
  serviceIcon?: string;
}
export interface QiyuDetail {
  qiYuOnlineServerRop?: { status?: number };
}

/** A `type` in GET /customerService/qq/detail/:storeId/:type: the service for phones. */
export const PHONE_APP = 2;

export const messagesRequests = {
  'GET /customerService/qq/detail/:storeId/:type': record<QqDetail>(),
  'GET /customerService/weChat/detail/:storeId': record<WeChatDetail>(),
  'GET /customerService/qiYu/detail/:storeId': record<QiyuDetail>(),
  'DELETE /appMessage/delete/:id': value(),
  'POST /appMessage/page': record<AppMessagePageResponse, AppMessagePageRequest>('reads'),
  'PUT /appMessage/setMessageAllRead': value(),
  'PUT /appMessage/setMessageRead/:id': value(),
  'POST /umengConfig/addToken': value<unknown, UmengTokenAddRequest>(),
  'GET /umengConfig/getConfigDetail': record<PushCustomerEnableByIdResponse>(),
  'GET /umengConfig/getKey': value(),
  'POST /umengConfig/modifyConfig': value<unknown, PushCustomerEnableVO>(),
};
