import type { Id } from '~/api/records/common';
import { Actor } from '~/core/state/store';
import type { SortType } from '~/tykit/biz/goods/sort';
import { questionQL } from '../filtered/question';
import { NO_CATEGORY } from '../filtered/state';
import { FilteredListingStore } from '../filtered/store';

export interface ResoldParams {
  cateId?: Id;
  cateName?: string;
  queryString?: string;
  showGoBack?: boolean;
}

type Own = {
  /** The list was opened by a search: the cart button floats over it. */
  showGoBack: boolean;
};

class OriginActor extends Actor<Own> {
  defaultState(): Own {
    return { showGoBack: false };
  }
}

/** By default the newest goods come first. */
function promotedFlag({ type, sort }: SortType): number {
  if (type === 'price') return sort === 'desc' ? 2 : 3;
  if (type === 'commission') return sort === 'desc' ? 8 : 9;
  return type === 'salesNum' ? 4 : 1;
}
/** In the list for shops only "oldest first" has a code of its own. */
const shopFlag = ({ type, sort }: SortType): number => (type === 'dateTime' && sort === 'asc' ? 1 : 0);

/** The request for the goods on which distributors earn. Visitors have none. */
export const resoldQL = questionQL<Own>(({ isCustomer, resoldTo, sortType, filters }) => {
  if (!isCustomer) return undefined;
  const isForShop = resoldTo === 'shop';
  return {
    list: 'skuList',
    url: '/goods/shop/add-distributor-sku-list',
    params: {
      sortFlag: isForShop ? shopFlag(sortType) : promotedFlag(sortType),
      distributionGoodsAudit: '2',
      pointsUsageFlag: false,
      ...(isForShop && { hideSelectedDistributionGoods: filters.selectHideGoods }),
    },
  };
});

/** Goods that a distributor can share with his friends, or put into his shop. */
export abstract class ResoldListingStore extends FilteredListingStore<Own> {
  #asked: ResoldParams | undefined;
  protected abstract readonly resoldTo: 'friends' | 'shop';

  override bindActor() {
    return [...super.bindActor(), new OriginActor()];
  }

  /** Runs when the screen comes to the front. With unchanged parameters everything stays as the user left it. */
  init = (params: ResoldParams): Promise<void> => {
    if (params !== this.#asked) {
      const { cateId, cateName, queryString = '', showGoBack = false } = params;
      this.#asked = params;
      this.set({ resoldTo: this.resoldTo, showGoBack });
      this.begin({ selectedCate: cateId ? { cateId, cateName } : NO_CATEGORY, queryString });
    }
    return this.enter();
  };
}
