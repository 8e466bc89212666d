export interface PaymentEvents {
  /** An order list opens the cashier for this order. The cashier may still be open for another order. */
  'payOrder:refresh': { tid: string };
  /** A paid membership has been bought. */
  'payingMember:init': undefined;
  /** The customer turns out to be a paid member, or to be none any longer: his prices change. */
  'paidMember:changed': undefined;
}
