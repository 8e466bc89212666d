import type { Id } from '~/api/records/common';
import { storage } from '~/core/storage/storage';
import type { Address } from './kept';

const TEXT = 'selectAddress';
const CODES = 'selectAddressCode';
const POSITION = 'addressLocation';

/** A place picked on the map for the address editor. */
export type MapPick = Pick<
  Address,
  'deliveryAddress' | 'provinceId' | 'cityId' | 'areaId' | 'streetId' | 'latitude' | 'longitude'
>;

/** `addressId` is the address that the place was picked for; for a new one an empty text is stored. */
export async function keepMapPick({
  deliveryAddress = '',
  latitude,
  longitude,
  addressId = '',
  ...codes
}: MapPick & { addressId?: string }): Promise<void> {
  await storage.set(TEXT, deliveryAddress);
  await storage.setJson(CODES, { ...codes, addressId });
  await storage.setJson(POSITION, { lat: latitude, lng: longitude });
}

/**
 * The place picked for this address; undefined if there is none, or only one for another address. A pick without an
 * `addressId` counts for any address. A position without region codes is left over from an earlier pick.
 */
export async function readMapPick(addressId = ''): Promise<MapPick | undefined> {
  const codes = await storage.getJson<
    Record<'provinceId' | 'cityId' | 'areaId' | 'streetId', Id> & { addressId?: string }
  >(CODES);
  if (!codes || (codes.addressId ?? addressId) !== addressId) return undefined;
  const { provinceId, cityId, areaId, streetId } = codes;
  const position = await storage.getJson<{ lat?: number; lng?: number }>(POSITION);
  return {
    deliveryAddress: (await storage.get(TEXT)) ?? '',
    ...{ provinceId, cityId, areaId, streetId },
    latitude: position?.lat ?? 0,
    longitude: position?.lng ?? 0,
  };
}

export const dropMapPick = (): Promise<void> => storage.remove(TEXT, CODES, POSITION);
