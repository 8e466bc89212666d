export interface PaymentEvents {
  /** An order list has opened the cashier for this order, which may lie open for another one. */
  'payOrder:refresh': { tid: string };
  /** A paid membership has been bought. */
  'payingMember:init': undefined;
}
