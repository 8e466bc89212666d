import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

/** The order that coupons are chosen for. The coupons chosen so far are in the device's storage. */
interface CouponChoice {
  /** What its goods cost. */
  totalPrice?: number;
  point?: number;
  /** Its stores, joined by ",". */
  storeIds: string;
  /** Only for the final payment of the presale order `tid`. */
  bookingSaleFlag?: boolean;
  tid?: string;
}

interface PickUpChoice {
  storeId?: Id;
  /** The pick-up point chosen so far. */
  deliveryId?: Id;
  /** The position of the order's delivery address. */
  receivingLongitude?: number;
  receivingLatitude?: number;
}

interface InvoiceChoice {
  supplierId: Id;
  isVirtualGoods?: boolean;
}

declare module '~/core/routes' {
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
    /** For goods that the buyer has won: `openFlashSaleCheckout` opens it. */
    FlashSaleOrderConfirm: object;
    OrderInvoice: InvoiceChoice;
    FlashSaleOrderInvoice: InvoiceChoice;
    GoodsBill: {
      storeId?: Id;
      /** 0: sent, 1: picked up, 2: cannot be picked up; undefined: all goods. */
      deliveryType?: 0 | 1 | 2;
      isFlashSale?: boolean;
    };
    SelfDeliveryList: PickUpChoice;
    /**
     * With a store it shows pick-up points, otherwise it picks a position for the address `addressId`, or a new one.
     */
    SelfDeliveryMap: PickUpChoice & { addressId?: string };
    UseCoupon: CouponChoice;
    UseFreightCoupon: CouponChoice;
    /** A periodic purchase, with several deliveries. */
    CyclePlan: { skuId: string; marketingId?: Id };
  }
}

export const checkoutRoutes = {
  OrderConfirm: () => import('~/apps/order-confirm'),
  FlashSaleOrderConfirm: () => import('~/apps/flash-sale-order-confirm'),
  OrderInvoice: () => import('~/src/pages/order-invoice'),
  FlashSaleOrderInvoice: () => import('~/apps/flash-sale-order-invoice'),
  GoodsBill: () => import('~/apps/goods-bill'),
  SelfDeliveryList: () => import('~/apps/self-delivery'),
  SelfDeliveryMap: () => import('~/apps/self-delivery/Map'),
  UseCoupon: () => import('~/apps/use-coupon'),
  UseFreightCoupon: () => import('~/apps/use-freight-coupon'),
  CyclePlan: () => import('~/apps/cycle-plan'),
} satisfies RouteTable;
