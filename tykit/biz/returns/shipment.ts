/** The buyer's entries on how he sends goods back, stored on the device while he chooses a carrier. */
export interface ShipmentForm {
  /** The id of the return. */
  rid: string;
  expressName?: string;
  /** Empty for a carrier that is not on the list. */
  expressCode?: string;
  logisticsNo?: string;
  /** The time of sending, in milliseconds. */
  time: number;
}
