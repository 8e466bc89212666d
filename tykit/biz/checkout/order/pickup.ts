import { ask } from '~/api/ask';
import type { PickupSettingVO } from '~/api/records/trade';
import { succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import type { StoreBlock } from '../choices';
import type { ConfirmAddress } from './state';

/** A store's pick-up points near an address. The one that the buyer used last comes first, then the nearest. */
export async function pickupPoints(
  { supplier: { storeId }, deliveryAddress }: StoreBlock,
  { latitude, longitude }: ConfirmAddress,
): Promise<readonly PickupSettingVO[] | undefined> {
  const body = { storeId, enableStatus: 1, receivingLatitude: latitude, receivingLongitude: longitude } as const;
  const [places, answer] = await Promise.all([
    storage.getJson<Record<string, PickupSettingVO>>(cache.SELF_DELIVERY_PLACE),
    ask('POST /pickup/list', { body }),
  ]);
  if (!succeeded(answer)) return undefined;
  const wanted = places?.[String(storeId)] ?? deliveryAddress;
  const isWanted = ({ id }: PickupSettingVO) => Number(id !== undefined && isSameId(id, wanted?.id));
  return (answer.context.pickupSettingVOList ?? []).toSorted((a, b) => isWanted(b) - isWanted(a));
}
