export interface CheckoutEvents {
  /** The coupons of an order have been chosen: whoever prices it does so again. */
  'goods-detail:msg': undefined;
}
