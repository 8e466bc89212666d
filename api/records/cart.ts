import type { RegionRequest } from './customers';

export interface CartRequest {
  address?: RegionRequest & { lat?: number | string; lng?: number | string; detailAddress?: string };
  /** A visitor's lines, which are only on the device. */
  goodsInfoList?: { goodsInfoId: string; buyCount: number }[];
}

/** The cart with all that the server works out for it. */
export type CartInfo = Record<string, unknown>;

export interface CartCountRequest {
  goodsInfoId: string;
  goodsNum: number;
  /** Yuan: what a piece cost when it was put into the cart. */
  firstPurchasePrice: number;
  verifyStock?: boolean;
}
export interface CartDeleteRequest {
  goodsInfoIds: string[];
}
