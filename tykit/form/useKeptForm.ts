import { useRef, useState } from 'react';
import type { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { useVisit } from '../page/onReturn';

/**
 * A form that another screen fills in part. It is stored on the device under `key`, where that screen reads and changes
 * it, until `forget` is called after sending. `about` is the field that names the form's subject: a stored form about
 * another subject is ignored.
 */
export function useKeptForm<Values extends object>(
  key: (typeof cache)[keyof typeof cache],
  about: keyof Values,
  begin: () => Values,
) {
  const [form, setForm] = useState(begin);
  const latest = useRef(form);
  const take = (part: Partial<Values>) => {
    latest.current = { ...latest.current, ...part };
    setForm(latest.current);
  };
  const restore = async () => {
    const values = await storage.getJson<Values>(key);
    if (values?.[about] === latest.current[about]) take(values);
  };
  useVisit(restore);
  return {
    form,
    change: (part: Partial<Values>): Promise<void> => {
      take(part);
      return storage.setJson(key, latest.current);
    },
    forget: (): Promise<void> => storage.remove(key),
  };
}
