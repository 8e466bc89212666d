import { List } from 'immutable';
import { apiControllers } from '../../api';
import { msg, tip } from '../../core/msg';
import { type ApiResponse, succeeded } from '../../core/request/answer';
import { Actor, Store } from '../../core/state/store';
import { isDistributor, isEnterpriseCustomer } from '../../tykit/biz/account/loggedIn';
import { isShow } from '../../tykit/biz/goods/evaluateWebapi';
import { loadDisplayField } from '../../tykit/biz/goods/settings';
import { checkIepAuth } from '../../tykit/biz/statistics/services';
import { type Favourite, type FollowPage, userStoreWebapi } from './webapi';

type State = {
  /** When the list last began anew. */
  startedAt: number;
  loadingStatus: boolean;
  /** The SKUs that have been loaded, each once. */
  loadedIds: List<string>;
  /** How many favourites the server has. */
  totalElements: number;
  checkedItems: List<string>;
  checkAll: boolean;
  /** Some of the favourites can't be bought any more. */
  hasInvalid: boolean;
  /** The mall shows evaluations. */
  isShow: boolean;
  /** What the rows tell, by the places of the columns; absent until it is known. */
  displayField?: readonly number[];
  /** Enterprise prices hold for the customer. */
  iepSwitch: boolean;
  /** What a distributor is about to share. */
  checkedSku?: Favourite;
  /** Above 0: distributors have shops. */
  shopOpenFlag: number;
};

class UserStoreActor extends Actor<State> {
  defaultState() {
    return {
      startedAt: 0,
      loadingStatus: true,
      loadedIds: [],
      totalElements: 0,
      checkedItems: [],
      checkAll: false,
      hasInvalid: false,
      isShow: false,
      displayField: undefined,
      iepSwitch: false,
      checkedSku: undefined,
      shopOpenFlag: 0,
    };
  }
  override sets = {
    'userStore:start': 'startedAt',
    'goodSkeleton:show': 'loadingStatus',
    'userStore:setLoadedIds': 'loadedIds',
    'userStore:setTotal': 'totalElements',
    'userStore:setCheckedItems': 'checkedItems',
    'userStore:checkAllStatus': 'checkAll',
    'userStore:ifHasInvalid': 'hasInvalid',
    'userStore:isShow': 'isShow',
    'goods-list:display:field7': 'displayField',
    'goods-list:setIepSwitch': 'iepSwitch',
    'user-store:saveCheckedSku': 'checkedSku',
    shopOpenFlag: 'shopOpenFlag',
  } as const;
}

export class UserStoreStore extends Store<State> {
  override bindActor() {
    return [new UserStoreActor()];
  }

  /** Everything but the favourites themselves, which the list loads. What fails keeps its first value. */
  init = async (): Promise<void> => {
    msg.emit('purchaseNum:refresh');
    await Promise.allSettled([
      this.initDisplayField(),
      isShow().then((shows) => this.dispatch('userStore:isShow', shows)),
      this._initVAS(),
      this.getDistribute(),
    ]);
  };

  initDisplayField = async (): Promise<void> => this.dispatch('goods-list:display:field7', await loadDisplayField());
  _initVAS = async (): Promise<void> =>
    this.dispatch('goods-list:setIepSwitch', (await checkIepAuth()) && (await isEnterpriseCustomer()));
  /** Nobody else shares goods. */
  getDistribute = async (): Promise<void> => {
    if (!isDistributor()) return;
    const answer = await apiControllers.distributionController.getSettingAndInvitor();
    this.dispatch('shopOpenFlag', answer?.distributionSettingSimVO?.shopOpenFlag ?? 0);
  };

  /** Takes in what the list has loaded. */
  initFollowList = (answer: ApiResponse<FollowPage>): void => {
    if (!succeeded(answer)) return tip(answer.message);
    const { content = [], totalElements = 0 } = answer.context?.goodsInfoPage ?? {};
    const loaded = this.state().get('loadedIds');
    this.transaction(() => {
      const ids = content.map(({ goodsInfoId }) => goodsInfoId);
      this.dispatch('userStore:setLoadedIds', loaded.concat(ids).toOrderedSet().toList());
      this.dispatch('userStore:setTotal', totalElements);
      this.dispatch('userStore:checkAllStatus', false);
    });
    // The answer is about all favourites, not about a page of them.
    if (loaded.isEmpty()) this.getIfHasInvalid().catch(() => undefined);
  };
  getIfHasInvalid = async (): Promise<void> => {
    const answer = await userStoreWebapi.hasInvalidGoods();
    if (succeeded(answer)) this.dispatch('userStore:ifHasInvalid', answer.context);
    else tip(answer.message);
  };

  changeCheckAllStatus = (isOn: boolean): void =>
    this.transaction(() => {
      this.dispatch('userStore:setCheckedItems', isOn ? this.state().get('loadedIds') : List());
      this.dispatch('userStore:checkAllStatus', isOn);
    });
  checkSingleItem = (isSelected: boolean, goodsInfoId: string): void => {
    const others = this.state()
      .get('checkedItems')
      .filter((id) => id !== goodsInfoId);
    const checked = isSelected ? others.push(goodsInfoId) : others;
    this.transaction(() => {
      this.dispatch('userStore:setCheckedItems', checked);
      this.dispatch('userStore:checkAllStatus', checked.size === this.state().get('loadedIds').size);
    });
  };

  deleteFollows = (): Promise<void> =>
    this.#remove(userStoreWebapi.deleteFollows(this.state().get('checkedItems').toArray()), '删除成功');
  deleteInvalidGoods = (): Promise<void> => this.#remove(userStoreWebapi.deleteInvalidGoods(), '清除成功');

  async #remove(removal: Promise<ApiResponse>, done: string): Promise<void> {
    const answer = await removal.catch((failure: ApiResponse) => failure);
    if (!succeeded(answer)) return tip(answer.message);
    tip(done);
    this.#restart();
  }

  /** Nothing of what was there stays, so that nothing that has been deleted is seen again. */
  #restart(): void {
    msg.emit('router: setParams', { isEdit: false });
    this.transaction(() => {
      this.dispatch('userStore:start', Date.now());
      this.dispatch('goodSkeleton:show', true);
      this.dispatch('userStore:setLoadedIds', List());
      this.dispatch('userStore:setTotal', 0);
      this.changeCheckAllStatus(false);
    });
  }

  isSkeletonShow = (isLoading: boolean): void => this.dispatch('goodSkeleton:show', isLoading);
  saveCheckedSku = (sku?: Favourite): void => this.dispatch('user-store:saveCheckedSku', sku);
}
