import type { PickupSettingVO } from '~/api/records/trade';
import type { RouteParams } from '~/core/routes';
import { isSameId } from '~/core/util/sameId';
import { loadPoints } from '~/tykit/biz/pickup/points';
import { useLoaded } from '~/tykit/page/useLoaded';

/** A store's pick-up points for the list and for the map. */
export function usePoints(params: Partial<RouteParams['SelfDeliveryList']>) {
  const { standIn, context: points = [] } = useLoaded(() => loadPoints(params));
  const { deliveryId } = params;
  /** Without a choice the first point counts as chosen. */
  const isCurrent = ({ id }: PickupSettingVO, at: number) =>
    deliveryId === undefined ? at === 0 : isSameId(id, deliveryId);
  return { points, standIn, isCurrent };
}
