import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/** How the buyer sends goods back, as he has filled it in so far. */
export interface ShipmentForm {
  /** The return that it is for. */
  rid: string;
  expressName?: string;
  /** Empty for a carrier that is not on the list. */
  expressCode?: string;
  logisticsNo?: string;
  /** When he sends them: milliseconds, or a date text. */
  time?: number | string;
  formatTime?: string;
}

/** The form waits on the device while a carrier is chosen on a screen of its own. */
export const keptShipment = {
  read: () => storage.getJson<ShipmentForm>(cache.LOGISTICS_INFO),
  keep: (form: ShipmentForm) => storage.setJson(cache.LOGISTICS_INFO, form),
  forget: () => storage.remove(cache.LOGISTICS_INFO),
};
