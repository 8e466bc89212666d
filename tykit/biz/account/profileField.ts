import { msg } from '~/core/msg';
import { storage } from '~/core/storage/storage';

const EDITED = 'mini::editUserInfo';
const keys = { customerName: 'mini::customerName', customerAddress: 'mini::customerAddress', avatar: 'mini::avatar' };

/** What is written on a screen of its own: the nickname, the address, the picture. */
export type ProfileField = keyof typeof keys;

/** Gives a field to the profile, which saves it with the rest. */
export async function handBackField(field: ProfileField, value: string): Promise<void> {
  await storage.set(EDITED, field);
  await storage.set(keys[field], value);
  msg.emit('userinfo:refresh');
}

/** The field that was written last. */
export async function editedField(): Promise<{ field: ProfileField; value: string } | undefined> {
  const field = (await storage.get(EDITED)) as ProfileField | null;
  const value = field && keys[field] && (await storage.get(keys[field]));
  return field && value ? { field, value } : undefined;
}
