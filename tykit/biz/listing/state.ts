import type { ListPath } from '~/api/ask';
import type { ListedSku } from '~/api/records/discovery';
import type { HoverNavItem } from '~/api/records/system';
import { Actor } from '~/core/state/store';
import { isLoginOrNotOpen } from '../account/loggedIn';
import type { GuestCartItem } from '../cart/guestCart';
import { type SortType, UNSORTED } from '../goods/sort';

/** The request for a list of goods. */
export interface Question {
  /** What the rows are: SKUs, or goods with one SKU that represents them. */
  list: 'skuList' | 'spuList';
  params: Record<string, unknown>;
  /** The path of a list that is not simply the mall's goods. */
  url?: ListPath;
  /** Rows on a page, if not the usual number. */
  pageSize?: number;
}

/** The panels over a list. Only one is open at a time. */
export type Shade = 'goodsCate' | 'goodsSort' | 'goodsFilter' | 'allBrand';

/** The state of every list of goods that can be searched and sorted. */
export type ListingState = {
  /** True: rows with small pictures, false: cards with large ones; null until the mall's setting is known. */
  listView: boolean | null;
  /** 0: the rows are SKUs; otherwise goods. */
  goodsShowType: number;
  /** The details that the rows show, as column numbers. */
  displayField: readonly number[];
  /** The mall shows reviews. */
  isShow: boolean;
  /** The user is logged in. */
  isCustomer: boolean;
  loadingStatus: boolean;
  /** The current question has no rows yet. */
  isFirstLoading: boolean;
  /** The visitor's cart, from which the server calculates prices. The list waits until it is read. */
  dtoListParam: readonly GuestCartItem[] | null;
  /** The list can be requested: the mall's display settings have arrived, or have taken too long. */
  initialEnd: boolean;

  queryString?: string;
  sortType: SortType;
  /** The open panel; empty if none is open. */
  tabName: Shade | '';

  checkedSku?: ListedSku;
  /** Above 0 when distributors have shops. */
  shopOpenFlag: number;

  isMenuBoxFlag: boolean;
  /** Absent until it is loaded. */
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
