/** Whether downloads cost the user nothing extra. Browsers that don't tell are assumed to run on a computer. */
export async function isOnWifi(): Promise<boolean> {
  const { connection } = navigator as { connection?: { type?: string } };
  return connection?.type !== 'cellular';
}

/** Whether the browser knows that it has no connection: no request can leave it. */
export const isOffline = async (): Promise<boolean> => !navigator.onLine;
