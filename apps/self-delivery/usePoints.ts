import { useCallback, useEffect, useState } from 'react';
import type { PickSettingInfo } from '~/api/records/trade';
import type { RouteParams } from '~/core/routes';
import { loadPoints } from '~/tykit/biz/pickup/points';

/** A store's pick-up points for the list and for the map. */
export function usePoints({
  storeId,
  deliveryId,
  receivingLongitude,
  receivingLatitude,
}: Partial<RouteParams['SelfDeliveryList']>) {
  const [points, setPoints] = useState<readonly PickSettingInfo[]>();
  const [isFailed, setFailed] = useState(false);
  const load = useCallback(async () => {
    setFailed(false);
    const found = await loadPoints({ storeId, deliveryId, receivingLongitude, receivingLatitude });
    setPoints(found ?? []);
    setFailed(!found);
  }, [storeId, deliveryId, receivingLongitude, receivingLatitude]);
  useEffect(() => void load(), [load]);
  /** Without a choice so far the first one counts as chosen. */
  const isCurrent = ({ id }: PickSettingInfo, at: number) =>
    deliveryId === undefined ? at === 0 : String(id) === String(deliveryId);
  return { points, isFailed, load, isCurrent };
}
