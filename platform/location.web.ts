import type { Position } from './locationTypes';

/** A browser is asked only where the user has allowed it before: it names no place, so a question would bring little. */
export async function locate(): Promise<Position | undefined> {
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined);
  if (permission?.state !== 'granted') return undefined;
  return new Promise((resolve) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      () => resolve(undefined),
    ),
  );
}
