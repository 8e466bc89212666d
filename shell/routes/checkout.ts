import { type RouteTable, soon } from '../navigation/table';
import type { Id } from './id';

/** What the coupon screens choose from. */
interface CouponChoice {
  /** The order's coupons as the opener holds them. */
  coupons?: object[];
  /** The choice made on an earlier visit. */
  couponPageInfo?: object;
  totalPrice?: number;
  point?: number;
  couponTotal?: number;
  storeIds: Id[];
  /** Only for the final payment of the presale order `tid`. */
  bookingSaleFlag?: boolean;
  tid?: string;
}

interface PickUpChoice {
  storeId?: Id;
  /** The pick-up point chosen so far. */
  deliveryId?: Id;
  /** Where the order's delivery address lies. */
  receivingLongitude?: number;
  receivingLatitude?: number;
}

interface InvoiceChoice {
  supplierId: Id;
  isVirtualGoods?: boolean;
}

declare module '../../core/routes' {
  interface RouteParams {
    OrderConfirm: {
      /** "1": bought at once, not from the cart. */
      buyType?: '1';
      skuId?: string;
      /** The recommendation that led to the goods. */
      buriedPointParams?: { goodsId?: string; type?: string | number; recommendType?: number };
      /** 1: paid with a pick-up card. */
      giftCardType?: 0 | 1 | null;
    };
    FlashSaleOrderConfirm: object;
    OrderInvoice: InvoiceChoice;
    FlashSaleOrderInvoice: InvoiceChoice;
    GoodsBill: {
      storeId?: Id;
      /** 0: sent, 1: picked up, 2: cannot be picked up; all goods without it. */
      deliveryType?: 0 | 1 | 2;
      isFlashSale?: boolean;
    };
    SelfDeliveryList: PickUpChoice;
    SelfDeliveryMap: PickUpChoice;
    UseCoupon: CouponChoice;
    UseFreightCoupon: CouponChoice;
    /** Goods delivered again and again. */
    CyclePlan: { skuId: string; marketingId?: Id };
  }
}

export const checkoutRoutes = {
  OrderConfirm: () => import('../../apps/order-confirm'),
  FlashSaleOrderConfirm: soon,
  OrderInvoice: soon,
  FlashSaleOrderInvoice: soon,
  GoodsBill: soon,
  SelfDeliveryList: soon,
  SelfDeliveryMap: soon,
  UseCoupon: soon,
  UseFreightCoupon: soon,
  CyclePlan: soon,
} satisfies RouteTable;
