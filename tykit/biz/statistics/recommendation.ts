import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { sendId } from './sendId';
import { checkRecommendAuth } from './services';

/** The recommendation that led to the goods. */
interface Click {
  goodsId?: string;
  /** The list that recommended them. */
  type?: string | number;
  recommendType?: string | number;
}

/** Tells the server that recommended goods were of use. */
export async function buriedPoint(click: Click = {}): Promise<void> {
  if (!(await checkRecommendAuth())) return;
  const sent = session.token
    ? ask('POST /intelligent-recommendation/goods/click', { body: click })
    : ask('POST /intelligent-recommendation/goods/click/unLogin', { body: { ...click, customerId: await sendId() } });
  await sent;
}
