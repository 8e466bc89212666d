import type { ListPath } from '~/api/ask';
import type { ListedSku } from '~/api/records/discovery';
import type { HoverNavItem } from '~/api/records/system';
import { Actor } from '~/core/state/store';
import { isLoginOrNotOpen } from '../account/loggedIn';
import type { GuestCartItem } from '../cart/guestCart';
import { type SortType, UNSORTED } from '../goods/sort';

/** What the server is asked for a list of goods. */
export interface Question {
  /** What a row is: a SKU, or goods with the SKU that stands for them. */
  list: 'skuList' | 'spuList';
  params: Record<string, unknown>;
  /** Where goods are asked for that are more than simply the mall's. */
  url?: ListPath;
  /** Rows to a page, where it is not as many as usual. */
  pageSize?: number;
}

/** The panels over a list, of which one is open at a time. */
export type Shade = 'goodsCate' | 'goodsSort' | 'goodsFilter' | 'allBrand';

/** What every list of goods keeps that can be searched and put in order. */
export type ListingState = {
  /** True: rows with small pictures, false: cards with large ones; null until the mall's way is known. */
  listView: boolean | null;
  /** 0: every row is a SKU; otherwise goods. */
  goodsShowType: number;
  /** What the rows tell, by the places of the columns. */
  displayField: readonly number[];
  /** The mall shows evaluations. */
  isShow: boolean;
  /** Somebody is logged in. */
  isCustomer: boolean;
  loadingStatus: boolean;
  /** There is nothing yet of what is asked for now. */
  isFirstLoading: boolean;
  /** The visitor's cart, with which the server works out prices; the list waits until it is known. */
  dtoListParam: readonly GuestCartItem[] | null;
  /** The list can be asked for: how the mall shows goods is known, or was waited for long enough. */
  initialEnd: boolean;

  queryString?: string;
  sortType: SortType;
  /** The open panel; empty for none. */
  tabName: Shade | '';

  checkedSku?: ListedSku;
  /** Above 0: distributors have shops. */
  shopOpenFlag: number;

  isMenuBoxFlag: boolean;
  /** Absent until it is known. */
  menuList?: readonly HoverNavItem[];
};

export class ListingActor extends Actor<ListingState> {
  defaultState(): ListingState {
    return {
      listView: null,
      goodsShowType: 0,
      displayField: [],
      isShow: false,
      isCustomer: isLoginOrNotOpen(),
      loadingStatus: true,
      isFirstLoading: true,
      dtoListParam: null,
      initialEnd: false,
      queryString: '',
      sortType: UNSORTED,
      tabName: '',
      checkedSku: undefined,
      shopOpenFlag: 0,
      isMenuBoxFlag: false,
      menuList: undefined,
    };
  }
}
