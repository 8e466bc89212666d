export interface PaymentEvents {
  /** An order list has opened the cashier for this order, which may lie open for another one. */
  'payOrder:refresh': { tid: string };
  /** A paid membership has been bought. */
  'payingMember:init': undefined;
  /** The customer has turned out to be a paid member, or to be none any more: his prices are others. */
  'paidMember:changed': undefined;
}
