/** What the app pays with, by the server's names. */
export type PayChannel = 'WX_APP' | 'ALI_APP' | 'LAKALA_ALI' | 'UNION_CLOUD_APP' | 'BALANCE' | 'CREDIT';

export interface IntegrationPayRequest {
  /** A trade, else the parent trade; or a repayment of credit. */
  id: string;
  payChannelType: PayChannel;
  /** The chosen channel item. */
  channelItemId?: number;
  terminal?: number;
  openid?: string;
  lakalaChannelItem?: number;
  /** The digest of the pay password, never the password. */
  payPassword?: string;
}

/** One way to pay that a gateway offers. */
export interface PayChannelItemVO {
  id?: number | null;
  name?: string | null;
  channel?: string | null;
  code?: string | null;
  terminal?: 0 | 1 | 2 | null;
  /** 1: can be paid with. */
  isOpen?: 0 | 1 | null;
  createTime?: string | null;
  gateway?: PayGatewayVO | null;
}

export interface PayGatewayVO {
  id?: number;
  name?: number;
  type?: boolean;
  /** 1: can be paid with. */
  isOpen?: 0 | 1;
  createTime?: string;
  payChannelItemList?: PayChannelItemVO[];
  config?: object | null;
}
