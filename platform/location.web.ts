import type { Position } from './locationTypes';

/** Locates only if the user has allowed it before. A browser gives no names of places, so it isn't worth a question. */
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
