import { ask } from '~/api/ask';
import type { GoodsFound } from '~/api/records/discovery';
import type { Favourite } from '~/api/records/favourites';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { isShow } from '~/tykit/biz/goods/evaluateWebapi';
import { loadDisplayField } from '~/tykit/biz/goods/settings';

type State = {
  /** Counts restarts of the list. */
  starts: number;
  loadingStatus: boolean;
  /** The loaded SKUs, without duplicates. */
  loadedIds: readonly string[];
  /** The total number of favourites. */
  totalElements: number;
  checkedItems: readonly string[];
  checkAll: boolean;
  /** Some of the favourites are no longer sold. */
  hasInvalid: boolean;
  /** The mall shows reviews. */
  isShow: boolean;
  /** The facts that the rows show, by the numbers of their columns; absent until loaded. */
  displayField?: readonly number[];
  /** The goods that a distributor is about to share. */
  checkedSku?: Favourite;
  /** Above 0 if distributors can have shops. */
  shopOpenFlag: number;
};

class UserStoreActor extends Actor<State> {
  defaultState() {
    return {
      starts: 0,
      loadingStatus: true,
      loadedIds: [],
      totalElements: 0,
      checkedItems: [],
      checkAll: false,
      hasInvalid: false,
      isShow: false,
      displayField: undefined,
      checkedSku: undefined,
      shopOpenFlag: 0,
    };
  }
}

export class UserStoreStore extends Store<State> {
  override bindActor() {
    return [new UserStoreActor()];
  }

  /** Loads everything but the favourites, which the list loads itself. Values that fail to load keep their defaults. */
  init = async (): Promise<void> => {
    msg.emit('purchaseNum:refresh');
    await Promise.all([this.initDisplayField(), this.initEvaluate(), this.getDistribute()]);
  };

  initDisplayField = async (): Promise<void> => this.set({ displayField: await loadDisplayField() });
  initEvaluate = async (): Promise<void> => this.set({ isShow: await isShow() });
  /** Loads the settings for sharing, which only distributors can do. */
  getDistribute = async (): Promise<void> => {
    if (!isDistributor()) return;
    const { context } = await ask('GET /distribute/setting-invitor');
    this.set({ shopOpenFlag: context?.distributionSettingSimVO?.shopOpenFlag ?? 0 });
  };

  /** Takes over a loaded page of the list. */
  initFollowList = (answer: ApiResponse<GoodsFound<Favourite>>): void => {
    if (!succeeded(answer)) return tipFailure(answer);
    const { content = [], totalElements = 0, first } = answer.context.goodsInfoPage ?? {};
    const { loadedIds: before, checkedItems } = this.state().toObject();
    const ids = content.map(({ goodsInfoId }) => goodsInfoId);
    const loadedIds = first ? ids : [...new Set([...before, ...ids])];
    this.set({
      loadedIds,
      totalElements,
      checkedItems: checkedItems.filter((id) => loadedIds.includes(id)),
      checkAll: false,
    });
    // Asked once per list, since the answer covers all favourites.
    if (first) void this.getIfHasInvalid();
  };
  getIfHasInvalid = async (): Promise<void> => {
    const answer = await ask('GET /goods/hasInvalidGoods');
    if (succeeded(answer)) this.set({ hasInvalid: Boolean(answer.context) });
    else tipFailure(answer);
  };

  changeCheckAllStatus = (checkAll: boolean): void =>
    this.set({ checkAll, checkedItems: checkAll ? this.state().get('loadedIds') : [] });
  checkSingleItem = (isSelected: boolean, goodsInfoId: string): void => {
    const { checkedItems, loadedIds } = this.state().toObject();
    const others = checkedItems.filter((id) => id !== goodsInfoId);
    const checked = isSelected ? [...others, goodsInfoId] : others;
    this.set({ checkedItems: checked, checkAll: checked.length === loadedIds.length });
  };

  deleteFollows = (): Promise<void> =>
    this.#remove(
      ask('DELETE /goods/goodsFollow', { body: { goodsInfoIds: this.state().get('checkedItems') } }),
      '删除成功',
    );
  deleteInvalidGoods = (): Promise<void> => this.#remove(ask('DELETE /goods/goodsFollows'), '清除成功');

  async #remove(removal: Promise<ApiResponse>, text: string): Promise<void> {
    const answer = await removal;
    if (!succeeded(answer)) return tipFailure(answer);
    tip(text);
    this.#restart();
  }

  /** Restarts the list from nothing, so that deleted favourites can't show again. */
  #restart(): void {
    msg.emit('router: setParams', { isEdit: false });
    const starts = this.state().get('starts');
    this.set({
      starts: starts + 1,
      loadingStatus: true,
      loadedIds: [],
      totalElements: 0,
      checkedItems: [],
      checkAll: false,
    });
  }

  isSkeletonShow = (loadingStatus: boolean): void => this.set({ loadingStatus });
  saveCheckedSku = (checkedSku?: Favourite): void => this.set({ checkedSku });
}
