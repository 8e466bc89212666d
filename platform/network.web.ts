/** Whether what is loaded costs nothing extra. Browsers that don't say are taken to run on a desk. */
export async function isOnWifi(): Promise<boolean> {
  const { connection } = navigator as { connection?: { type?: string } };
  return connection?.type !== 'cellular';
}
