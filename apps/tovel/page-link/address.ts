import { config } from '~/core/config';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { encode } from '~/tykit/biz/pages/encode';

/** A page of the page builder, as it is identified by links and by the server's tabs. */
export type TopicPage = NonNullable<typeof session.pageLink>;

interface Located {
  deliveryAddress?: string;
  addressInfo?: string;
  /** The store that delivers to this address. */
  storeId?: string | number;
}

/** Allows only plain names: with a path of its own, a link could have the customer's token sent there. */
const isName = (part: unknown): boolean => /^[\w-]+$/.test(String(part));

/**
 * The address of the page, with the customer's login and delivery address as parameters. Undefined for names that no
 * page can have.
 */
export async function addressOf({ pageType, pageCode, storeId }: TopicPage): Promise<string | undefined> {
  const path = [pageType, pageCode, storeId].filter(Boolean);
  if (!path.length || !path.every(isName)) return undefined;
  const [located, model, login] = await Promise.all([
    storage.getJson<Located>(cache.LOCATE_INFO).catch(() => undefined),
    storage.get(cache.INDEX_MODEL).catch(() => null),
    storedLogin(),
  ]);
  const place = encode(located?.deliveryAddress || located?.addressInfo || '');
  const store = located?.storeId ?? '';
  const viewer = session.token
    ? `token=${session.token}&model=${model || 'duv'}&address=${place}`
    : `address=${place}&model=${model || 'duv'}`;
  return `${config.VEXO_HOST}/${path.join('/')}?${viewer}&o2oStoreId=${store}&customerId=${login?.customerId ?? ''}`;
}
