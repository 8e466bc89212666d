/** How the buyer sends goods back, as he has filled it in so far. It lies on the device while he chooses a carrier. */
export interface ShipmentForm {
  /** The return that it is for. */
  rid: string;
  expressName?: string;
  /** Empty for a carrier that is not on the list. */
  expressCode?: string;
  logisticsNo?: string;
  /** When he sends them, in milliseconds. */
  time: number;
}
