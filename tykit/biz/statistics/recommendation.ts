import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { sendId } from './sendId';
import { checkRecommendAuth } from './services';

/** The recommendation through which the buyer found the goods. */
interface Click {
  goodsId?: string;
  /** The list that contained the recommendation. */
  type?: string | number;
  recommendType?: string | number;
}

/** Reports that a recommendation was useful. */
export async function buriedPoint(click: Click = {}): Promise<void> {
  if (!(await checkRecommendAuth())) return;
  const request = session.token
    ? ask('POST /intelligent-recommendation/goods/click', { body: click })
    : ask('POST /intelligent-recommendation/goods/click/unLogin', { body: { ...click, customerId: await sendId() } });
  await request;
}
