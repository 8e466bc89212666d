import { config } from '~/core/config';
import { Fetch, WHOLE_ADDRESS } from '~/core/request/fetch';
import { idle } from '~/platform/idle';
import { sendId } from './sendId';

/** The content of a page: goods, a store, marketing activities. */
export interface PageItem {
  skuId?: string | null;
  /** The id of the store's company. */
  shopId?: number | null;
  marketingList?: { marketingId?: string | number; marketingType?: string | number }[];
}

/** A `marketingType` of the statistics: goods that a distributor resells. */
export const RESOLD = '104';

/** Pages that report their views with their content, once it has loaded. The navigator reports all others. */
export const whitelist = [
  'GoodsDetail',
  'StoreMain',
  'StoreCateList',
  'StoreFile',
  'StoreSearch',
  'SpellGroupDetail',
  'StoreMember',
  'Main',
  'BargainGoodsDetail',
];

/** Reports a page view to the statistics server. */
export function myPvUvStatis(page: string, items: PageItem[] = []): void {
  if (!page) throw new Error('埋点方法报错！！！web_modules/tykit/ty_sta下myPvUvStatis方法第一入参是url不能为空！');
  if (!Array.isArray(items)) {
    throw new Error('埋点方法报错！！！web_modules/tykit/ty_sta下myPvUvStatis方法第二入参是Array类型！');
  }
  // A view that can't be reported is lost without a message.
  report(page, items).catch(() => undefined);
}

/** Reports a view of the screen in front, unless it does so itself. The reward centre has one name as tab and card. */
export function reportScreen(name: string): void {
  if (!whitelist.includes(name)) myPvUvStatis(name === 'RewardCenterWithoutBottom' ? 'RewardCenter' : name);
}

async function report(page: string, items: PageItem[]): Promise<void> {
  // The page's own requests go first.
  await idle();
  const sender = { id: await sendId(), clientType: 'APP', url: page };
  const subjects = whitelist.includes(page) && items.length ? items : [{}];
  const views = subjects.map(({ skuId, shopId, marketingList, ...rest }: PageItem) => ({
    ...rest,
    ...sender,
    skuId: skuId ?? null,
    shopId: shopId ?? null,
    marketingList: marketingList ?? [],
  }));
  await Fetch(`${config.PV_UV_HOST}/ty.gif`, { method: 'POST', body: JSON.stringify(views) }, WHOLE_ADDRESS);
}
