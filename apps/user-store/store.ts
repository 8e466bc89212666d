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
  /** How often the list has begun anew. */
  starts: number;
  loadingStatus: boolean;
  /** The SKUs that have been loaded, each once. */
  loadedIds: readonly string[];
  /** How many favourites the server has. */
  totalElements: number;
  checkedItems: readonly string[];
  checkAll: boolean;
  /** Some of the favourites can't be bought any more. */
  hasInvalid: boolean;
  /** The mall shows evaluations. */
  isShow: boolean;
  /** What the rows tell, by the places of the columns; absent until it is known. */
  displayField?: readonly number[];
  /** What a distributor is about to share. */
  checkedSku?: Favourite;
  /** Above 0: distributors have shops. */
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

  /** Everything but the favourites themselves, which the list loads. What fails keeps its first value. */
  init = async (): Promise<void> => {
    msg.emit('purchaseNum:refresh');
    await Promise.all([this.initDisplayField(), this.initEvaluate(), this.getDistribute()]);
  };

  initDisplayField = async (): Promise<void> => this.set({ displayField: await loadDisplayField() });
  initEvaluate = async (): Promise<void> => this.set({ isShow: await isShow() });
  /** Nobody else shares goods. */
  getDistribute = async (): Promise<void> => {
    if (!isDistributor()) return;
    const { context } = await ask('GET /distribute/setting-invitor');
    this.set({ shopOpenFlag: context?.distributionSettingSimVO?.shopOpenFlag ?? 0 });
  };

  /** Takes in what the list has loaded. */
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
    // The answer is about all favourites, not about a page of them.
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

  async #remove(removal: Promise<ApiResponse>, done: string): Promise<void> {
    const answer = await removal;
    if (!succeeded(answer)) return tipFailure(answer);
    tip(done);
    this.#restart();
  }

  /** Nothing of what was there stays, so that nothing that has been deleted is seen again. */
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
