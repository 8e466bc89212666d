import type { Id } from '../../../api/records/common';
import type { GoodsInfoVO, GoodsVO } from '../../../api/records/goods';
import type { GoodsLabelVO, Promotions } from '../labels/tags';

/** What buyers have done with goods. */
interface Popularity {
  goodsSalesNum?: number | null;
  goodsEvaluateNum?: number | null;
  goodsFavorableCommentNum?: number | null;
}

/** A SKU as lists of goods get it. */
export interface ListedSku extends GoodsInfoVO, Omit<Promotions, 'isSocial'>, Popularity {
  goodsLabelList?: readonly GoodsLabelVO[] | null;
  /** 1 and 2: nothing is delivered. */
  goodsType?: number;
  /** 1: delivered again and again, which is not bought through the cart. */
  isBuyCycle?: number | boolean;
  /** 0: shown, but not sold. */
  vendibility?: number | null;
  storeId?: Id;
  storeName?: string;
  companyInfoId?: Id;
  /** Goods of the outside source's own shops. */
  isSamClub?: boolean;
  isSelf?: boolean;
  /** What kind of store sells the goods, in the server's words. */
  companyTypeDesc?: string | null;
}

/** Goods with the SKU that stands for them, as lists of goods get them. */
export interface ListedSpu extends GoodsVO {
  goodsInfo?: ListedSku;
}

export interface Brand {
  brandId: Id;
  brandName?: string;
  nickName?: string | null;
}
export interface Category {
  cateId: Id;
  cateName?: string;
}
export interface GoodsLabel extends GoodsLabelVO {
  goodsLabelId: Id;
}

/** A property by which goods can be found. */
export interface GoodsProperty {
  propId: Id;
  propName?: string;
  sort?: number;
  /** The names of its values by their ids. */
  detailMap?: { [detailId: string]: string } | null;
  /** The same values in their order. */
  goodsPropDetails?: readonly { detailId: Id; detailName?: string }[] | null;
}
