import { msg } from '~/core/msg';
import { storage } from '~/core/storage/storage';

const EDITED = 'mini::editUserInfo';
const keys = { customerName: 'mini::customerName', customerAddress: 'mini::customerAddress', avatar: 'mini::avatar' };

/** The profile's fields that are edited on a screen of their own. */
export type ProfileField = keyof typeof keys;

/** Hands an edited field to the profile screen, which saves it with the others. */
export async function handBackField(field: ProfileField, value: string): Promise<void> {
  await storage.set(EDITED, field);
  await storage.set(keys[field], value);
  msg.emit('userinfo:refresh');
}

/** The field that was edited last, with its value. */
export async function editedField(): Promise<{ field: ProfileField; value: string } | undefined> {
  const field = (await storage.get(EDITED)) as ProfileField | null;
  const value = field && keys[field] && (await storage.get(keys[field]));
  return field && value ? { field, value } : undefined;
}
