/** The package whose goods are bought together. */
export interface SuitBuyRequest {
  marketingId: number | string;
}
