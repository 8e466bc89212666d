import { ask } from '~/api/ask';
import type { PickupSettingVO } from '~/api/records/trade';
import { config } from '~/core/config';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { parseJson } from '~/core/util/text';
import type { OrderConfirmCache } from '../checkout/carryOver';
import { joinRegion } from '../region/joinRegion';

type Params = Partial<RouteParams['SelfDeliveryList']>;

/** Loads a store's pick-up points, with the chosen one first. Without a store it returns an empty list. */
export async function loadPoints({
  storeId,
  deliveryId,
  receivingLongitude,
  receivingLatitude,
}: Params): Promise<ApiResponse<readonly PickupSettingVO[]>> {
  if (storeId === undefined) return { code: config.SUCCESS_CODE, context: [] };
  const body = { storeId, enableStatus: 1, receivingLongitude, receivingLatitude } as const;
  const answer = await ask('POST /pickup/list', { body });
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const points = answer.context.pickupSettingVOList ?? [];
  const isChosen = ({ id }: PickupSettingVO) => id !== undefined && isSameId(id, deliveryId);
  const context = points.toSorted((a, b) => Number(isChosen(b)) - Number(isChosen(a)));
  return { ...answer, context };
}

/** Stores the chosen point for the checkout that asked for it. Returns false if there is none. */
export async function keepPoint(point: PickupSettingVO & { storeId?: unknown }): Promise<boolean> {
  const order = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  const key = order?.comeFrom === 'invoice' ? cache.ORDER_INVOICE : cache.ORDER_CONFIRM;
  const checkout = key === cache.ORDER_CONFIRM ? order : await storage.getJson<OrderConfirmCache>(key);
  if (!checkout) return false;
  const storeId = checkout.deliveryStoreId ?? point.storeId;
  const stores = checkout.stores?.map((store) =>
    isSameId(store.supplier.storeId, storeId) ? { ...store, deliveryAddress: point } : store,
  );
  await storage.setJson(key, { ...checkout, stores });
  const places = await storage.getJson<Record<string, PickupSettingVO>>(cache.SELF_DELIVERY_PLACE);
  await storage.setJson(cache.SELF_DELIVERY_PLACE, { ...places, [String(storeId)]: point });
  return true;
}

/** "距您1.2km"; empty without a distance. */
export function distanceText(metres: unknown): string {
  if (typeof metres !== 'number') return '';
  return metres >= 1_000 ? `距您${(metres / 1_000).toFixed(1)}km` : `距您${metres}m`;
}

export const addressOf = (point: PickupSettingVO): string =>
  joinRegion([point.provinceName, point.cityName, point.areaName, point.streetName, point.pickupAddress]);

export function picturesOf({ imageUrl }: PickupSettingVO): string[] {
  const pictures = parseJson<{ thumbUrl?: string }[]>(imageUrl);
  return Array.isArray(pictures) ? pictures.flatMap(({ thumbUrl }) => thumbUrl ?? []) : [];
}
