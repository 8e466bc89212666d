/** Whether what is loaded costs nothing extra. Browsers that don't say are taken to run on a desk. */
export async function isOnWifi(): Promise<boolean> {
  const { connection } = navigator as { connection?: { type?: string } };
  return connection?.type !== 'cellular';
}

/** Whether the browser knows that it has no line at all: nothing can leave it. */
export const isOffline = async (): Promise<boolean> => !navigator.onLine;
