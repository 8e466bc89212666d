import { held, type Mall } from '../mall';
import type { Sku } from './catalogue';

/** Pieces in stock of the SKUs whose stock has changed since the mall opened. */
const changed = held(() => new Map<string, number>());

/** A place of delivery. Its ids are those of the region tree. */
export interface Place {
  provinceId?: number | string | null;
  cityId?: number | string | null;
  areaId?: number | string | null;
  streetId?: number | string | null;
}

const FAR = [540000, 650000];
/** Whether the place is in Tibet or Xinjiang. */
export const isFar = (place?: Place): boolean => FAR.includes(Number(place?.provinceId));
/** Fresh goods are not delivered to far provinces. */
export const delivers = (sku: Sku, place?: Place): boolean => !(sku.goods.traits.fresh && isFar(place));

export const stockOf = (mall: Mall, sku: Sku, place?: Place): number =>
  delivers(sku, place) ? (changed(mall).get(sku.goodsInfoId) ?? sku.stock) : 0;

export const setStock = (mall: Mall, sku: Sku, count: number): void => void changed(mall).set(sku.goodsInfoId, count);
