import { ask } from '~/api/ask';
import type { MicroServicePage } from '~/api/records/common';
import type { StoreCustomerFollowVO } from '~/api/records/stores';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { Confirm } from '~/tykit/modal/alerts';

type StoreId = StoreCustomerFollowVO['storeId'];

type State = {
  isEdit: boolean;
  /** The loaded stores, without duplicates. */
  storeIds: readonly StoreId[];
  checkedStoreIds: readonly StoreId[];
  /** The number of stores that the customer follows. */
  attentionNum: number;
  toRefresh: () => Promise<void>;
  loadingStatus: boolean;
};

class StoreAttentionActor extends Actor<State> {
  defaultState(): State {
    return {
      isEdit: false,
      storeIds: [],
      checkedStoreIds: [],
      attentionNum: 0,
      toRefresh: async () => undefined,
      loadingStatus: true,
    };
  }
}

export class StoreAttentionStore extends Store<State> {
  override bindActor() {
    return [new StoreAttentionActor()];
  }

  initToRefresh = (toRefresh: State['toRefresh']): void => this.set({ toRefresh });
  isSkeletonShow = (loadingStatus: boolean): void => this.set({ loadingStatus });
  changeEditStatus = (): void => this.set({ isEdit: !this.state().get('isEdit') });
  setCheckedStore = (checkedStoreIds: State['checkedStoreIds']): void => this.set({ checkedStoreIds });

  /** Takes over a loaded page of the list. Ticks are kept for the stores that the customer still follows. */
  handleDataReached = (answer: ApiResponse<Partial<MicroServicePage<StoreCustomerFollowVO>>>): void => {
    if (!succeeded(answer)) return;
    const { content = [], totalElements = 0, number = 0 } = answer.context;
    const { storeIds: before, checkedStoreIds: checked } = this.state().toObject();
    const storeIds = [...new Set([...(number === 0 ? [] : before), ...content.map(({ storeId }) => storeId)])];
    this.set({
      storeIds,
      checkedStoreIds: checked.filter((id) => storeIds.includes(id)),
      attentionNum: totalElements,
    });
  };

  toggleStore = (storeId: StoreId): void => {
    const checked = this.state().get('checkedStoreIds');
    this.setCheckedStore(checked.includes(storeId) ? checked.filter((id) => id !== storeId) : [...checked, storeId]);
  };
  toggleAll = (isChecked: boolean): void => this.setCheckedStore(isChecked ? this.state().get('storeIds') : []);

  deleteAttention = (): void => {
    if (!this.state().get('checkedStoreIds').length) return tip('请选择需要取消关注的店铺');
    Confirm({
      title: '取消关注',
      text: '确定要取消关注所选店铺？',
      cancelText: '取消',
      okText: '确定',
      okFn: () => this.#unfollow(),
    });
  };
  async #unfollow(): Promise<void> {
    const { checkedStoreIds, toRefresh } = this.state().toObject();
    const answer = await ask('DELETE /store/storeFollow', { body: { storeIds: [...checkedStoreIds] } });
    if (!succeeded(answer)) return tipFailure(answer);
    tip('取消关注成功');
    this.set({ isEdit: false });
    await toRefresh();
  }
}
