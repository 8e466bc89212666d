import type { PickupSettingVO } from '~/api/records/trade';
import { config } from '~/core/config';
import { encode } from '~/tykit/biz/pages/encode';

/** The address of the web page that shows pick-up points on a map. */
export function mapAddress(points: readonly PickupSettingVO[], chosen: unknown): string {
  const list = points.map(({ longitude, latitude, name, distance, id }) => ({
    longitude,
    latitude,
    name,
    distance,
    id,
  }));
  return `${config.VEXO_HOST}/map-self-delivery?deliveryList=${encode(JSON.stringify(list))}&deliveryId=${encode(String(chosen ?? ''))}`;
}
