import { ask } from '~/api/ask';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { link } from '../adverts/link';
import { creditScreen } from '../credit/entry';
import { goodsList } from '../goods/open';

/** The target screen of a push message or of an entry in the message centre. */
export interface RoutingRecord {
  type?: number;
  /** A sub-type within the type. */
  node?: number | string;
  skuId?: string;
  storeId?: string | number;
  cateId?: string | number;
  cateName?: string;
  /** A marketing activity. */
  mid?: string;
  router?: string;
  pageType?: string;
  pageCode?: string;
  /** The id of an order, a group or a return, depending on the type. */
  id?: string;
  tid?: string;
  pageId?: string;
}

/** The server's values of `type`. */
const GOODS = 0;
const CATEGORY = 3;
const STORE = 4;
const MARKETING = 5;
const PAGE_LINK = 6;
const ACCOUNT = 8;
const ORDER = 9;
const RETURN = 10;
const DISTRIBUTION = 11;
const ROUTE = 12;
const CASH_CARDS = [13, 14];
const MINI_PROGRAM = 15;

function marketing(node: number, { skuId, mid }: RoutingRecord): Destination | undefined {
  const routes = ['SpellGroupDetail', 'GoodsDetail', 'GoodsListPromotion', 'CombinationGoods'] as const;
  const routeName = routes[node];
  return routeName && ({ routeName, ...(node === 2 ? { mid } : { skuId }) } as Destination);
}

function account(node: number): Destination | undefined {
  if (node <= 1) return { routeName: 'MyCoupon' };
  if (node <= 4) return { routeName: 'PointsList' };
  if (node === 5) return { routeName: 'GrowthValue' };
  if (node === 6) return { routeName: 'CashAccountDetail' };
  if (node <= 9) return { routeName: 'BalanceCashRecord' };
  if (node <= 15) void openCredit();
  return undefined;
}

async function openCredit(): Promise<void> {
  const { context: account } = await ask('POST /credit/query/getCreditAccount');
  if (account) msg.emit('router: goToNext', { routeName: creditScreen(account) });
}

function order(node: number, { id, skuId, storeId, tid }: RoutingRecord): Destination | undefined {
  if (node <= 5) return { routeName: 'OrderDetail', oId: id } as Destination;
  if (node === 6) return { routeName: 'EvaluateCenter' };
  if (node <= 8) {
    return { routeName: 'EvaluateSubmit', queryType: node - 7, goodInfo: { skuId, storeId, tid } } as Destination;
  }
  return node <= 12 ? ({ routeName: 'GroupBuyDetail', grouponNo: id } as Destination) : undefined;
}

function destinationOf(record: RoutingRecord): Destination | undefined {
  const { type, skuId, storeId, cateId, cateName, pageType, pageCode, id, router } = record;
  const node = Number(record.node ?? Number.NaN);
  switch (type) {
    case GOODS:
      return { routeName: 'GoodsDetail', skuId } as Destination;
    case CATEGORY:
      return goodsList({ cateId, cateName });
    case STORE:
      return { routeName: 'StoreMain', storeId } as Destination;
    case MARKETING:
      return marketing(node, record);
    case PAGE_LINK:
      void storage.remove(cache.STORE_ID);
      return { routeName: 'PageLink', pageType, pageCode } as Destination;
    case ACCOUNT:
      return account(node);
    case ORDER:
      return order(node, record);
    case RETURN:
      return node <= 5 ? ({ routeName: 'ReturnDetail', rid: id } as Destination) : undefined;
    case DISTRIBUTION:
      return node === 0 ? ({ routeName: 'CustomerOrderDetail', oId: id } as Destination) : { routeName: 'MyCustomer' };
    case ROUTE:
      return router === 'GoodsList' ? goodsList() : router ? ({ routeName: router } as Destination) : undefined;
    default:
      return type !== undefined && CASH_CARDS.includes(type) ? { routeName: 'MyCashCard' } : undefined;
  }
}

/** Opens the target of a message, if it has one. */
export function pageReplace(record?: RoutingRecord | null): void {
  if (!record) return;
  if (record.type === MINI_PROGRAM) return void link({ info: { pageId: record.pageId }, linkKey: 'miniLink' });
  const destination = destinationOf(record);
  if (destination) msg.emit('router: goToNext', destination);
}
