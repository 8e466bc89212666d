import { storage } from '~/core/storage/storage';
import { storedLogin } from '../account/loggedIn';

const DEVICE_ID = 'device-id';

/** The id of this installation, created on first use. */
let deviceId: Promise<string> | undefined;

async function readDeviceId(): Promise<string> {
  const id = await storage.get(DEVICE_ID);
  if (id) return id;
  const newId = Array.from({ length: 32 }, () => Math.floor(Math.random() * 16).toString(16)).join('');
  await storage.set(DEVICE_ID, newId);
  return newId;
}

/** The sender's id: the customer's, or for visitors that of the device. */
export async function sendId(): Promise<string> {
  const customerId = (await storedLogin())?.customerId;
  if (customerId) return customerId;
  deviceId ??= readDeviceId();
  return deviceId;
}

export function getSendId(take: (id: string) => void): void {
  void sendId().then(take);
}
