import type { PickSettingInfo } from '../../api/records/trade';
import { config } from '../../core/config';

/** The encoding that the map page reads: "%u" and four digits for letters beyond the first 256. */
const encode = (text: string): string =>
  text.replace(/[^\w@*+\-./]/g, (letter) => {
    const code = letter.charCodeAt(0);
    const digits = code.toString(16).toUpperCase();
    return code < 256 ? `%${digits.padStart(2, '0')}` : `%u${digits.padStart(4, '0')}`;
  });

/** The page of the page builder's host that shows pick-up points on a map. */
export function mapAddress(points: readonly PickSettingInfo[], chosen: unknown): string {
  const list = points.map(({ longitude, latitude, name, distance, id }) => ({
    longitude,
    latitude,
    name,
    distance,
    id,
  }));
  return `${config.VEXO_HOST}/map-self-delivery?deliveryList=${encode(JSON.stringify(list))}&deliveryId=${encode(String(chosen ?? ''))}`;
}
