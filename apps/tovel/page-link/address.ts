import { config } from '~/core/config';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { encode } from '~/tykit/biz/pages/encode';

/** A page of the page builder, as links and the server's tabs name it. */
export type TopicPage = NonNullable<typeof session.pageLink>;

interface Located {
  deliveryAddress?: string;
  addressInfo?: string;
  /** The store that delivers there. */
  storeId?: string | number;
}

/** Types, codes and stores are names. Anybody can write a link: with a path of his own he could have the login sent to it. */
const isName = (part: unknown): boolean => /^[\w-]+$/.test(String(part));

/**
 * Where the page is: its address also tells it who is looking, and where the goods are to go. Nothing where no page can
 * have these names.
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
