import type { Id, PageResult } from './common';
import type { GoodsInfoVO, GoodsVO } from './goods';

export interface PointsGoodsVO {
  pointsGoodsId: string;
  /** What one exchange costs. */
  points?: number;
  stock?: number;
  goodsInfoId?: string;
  goodsInfo?: GoodsInfoVO;
  goods?: Pick<GoodsVO, 'goodsImg'>;
}
export interface PointsGoodsPageResponse {
  pointsGoodsVOPage?: PageResult<PointsGoodsVO>;
}
export interface PointsGoodsCateListResponse {
  pointsGoodsCateVOList?: { cateId: Id; cateName?: string }[];
}

/** An exchange of points for goods, before the buyer has committed it. */
export interface PointsTradeConfirmResponse {
  pointsTradeConfirmItem?: { supplier?: object; tradeItem?: object };
  totalPoints?: number;
}
export interface PointsTradeCommitResultVO {
  points?: number;
  /** The order. */
  tid?: string;
}

export interface CustomerPointsExpireResponse {
  customerId?: string;
  pointsExpireDate?: string;
  pointsExpireStatus?: number;
  willExpirePoints?: number;
}
export interface CustomerPointsDetailPageResponse {
  customerPointsDetailVOPage?: PageResult<object>;
}

export interface SystemPointsConfigQueryResponse {
  /** The rules of points, as rich text. */
  remark?: string;
}
export interface BossGoodsEvaluateResponse {
  /** Evaluations of goods are shown. */
  evaluate?: boolean;
}
export interface SystemGrowthValueOpenResponse {
  open?: boolean;
}

export interface CustomerLevelWithRightsByCustomerIdResponse {
  customerLevelRightsVOS?: object[];
}
