export interface CheckoutEvents {
  /** Something about an order has changed (coupons, gift cards, address, a return): its open detail loads again. */
  'goods-detail:msg': undefined;
}
