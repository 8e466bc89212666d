interface Point {
  longitude?: number | string;
  latitude?: number | string;
}

const EARTH = 6_378.137;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const isKnown = (point: Point | undefined): point is Point =>
  Boolean(Number(point?.latitude) && Number(point?.longitude));

/** The distance of two points in metres, to one decimal. Undefined if a position is missing. */
export function distanceBetween(a: Point | undefined, b: Point | undefined): number | undefined {
  if (!isKnown(a) || !isKnown(b)) return undefined;
  const [lat1, lat2] = [radians(Number(a.latitude)), radians(Number(b.latitude))];
  const lng = radians(Number(a.longitude) - Number(b.longitude));
  const half = Math.sin((lat1 - lat2) / 2) ** 2 + Math.cos(lat1) * Math.cos(lat2) * Math.sin(lng / 2) ** 2;
  return Math.round(2 * Math.asin(Math.sqrt(half)) * EARTH * 10_000) / 10;
}

/** "1.5km" or "800m"; undefined without a distance. */
export function distanceText(metres: number | undefined): string | undefined {
  if (!metres) return undefined;
  return metres > 1_000 ? `${(metres / 1_000).toFixed(1)}km` : `${metres}m`;
}
