import { createServer } from 'node:net';
import { networkInterfaces } from 'node:os';

/** Whether a server can listen on this port. */
export const isFree = (port: number): Promise<boolean> =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, () => probe.close(() => resolve(true)));
  });

/** This machine's address in the local network, which a phone can reach; "localhost" without one. */
export function localAddress(): string {
  const addresses = Object.values(networkInterfaces()).flat();
  return addresses.find((address) => address?.family === 'IPv4' && !address.internal)?.address ?? 'localhost';
}
