import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { ListedSku } from '~/api/records/discovery';
import type { StoreVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { Actor } from '~/core/state/store';
import { isLogin, isLoginOrNotOpen, storedLogin } from '~/tykit/biz/account/loggedIn';
import { showRegisterModel } from '~/tykit/biz/account/showRegisterModel';
import { guestLines } from '~/tykit/biz/cart/guestCart';
import { ListingActor } from '~/tykit/biz/listing/state';
import { ListingStore } from '~/tykit/biz/listing/store';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { loadService, openService, type StoreService } from '~/tykit/biz/stores/service';
import { isExpired, storeInfo } from '~/tykit/biz/stores/store';
import { hasVexoIndex } from './builtHome';

type State = StoreService & {
  store: Partial<StoreVO>;
  /** The store is being loaded for the first time. */
  loading: boolean;
  /** The store has built its own home page; undefined until this is known. */
  showVexoBox?: boolean;
  /** The newest goods of the store; absent until loaded. */
  skus?: readonly ListedSku[];
  /** The failed answer, if the goods could not be loaded. */
  failure?: ApiResponse;
};

class StoreInfoActor extends Actor<State> {
  defaultState(): State {
    return {
      store: {},
      loading: true,
      showVexoBox: undefined,
      skus: undefined,
      failure: undefined,
      serviceFlag: false,
      wechatInfo: {},
    };
  }
}

const BY_DATE = 1;

export class StoreMainStore extends ListingStore<State> {
  override bindActor() {
    return [new ListingActor(), new StoreInfoActor()];
  }

  init = async (storeId: Id): Promise<void> => {
    void this.getMenuList(0);
    void this.basicRules();
    void this.initDisplayField();
    await Promise.all([this.#loadStore(storeId), this.#loadPage(storeId), this.refreshSku(storeId)]);
    this.set({ loading: false });
    await this.#takeCoupons(storeId);
  };

  async #loadStore(storeId: Id): Promise<void> {
    const answer = await storeInfo(storeId);
    if (isExpired(answer) || !succeeded(answer)) return;
    const { context: store } = answer;
    if (store.storeResponseState !== 0) msg.emit('store-close:visible', true);
    myPvUvStatis('StoreMain', [{ shopId: store.companyInfoId }]);
    this.set({ store, loading: false });
    this.set(await loadService(storeId));
  }

  async #loadPage(storeId: Id): Promise<void> {
    // Once shown, the store's own page stays: after a tap on "follow", a late answer would count as "no page".
    if (!this.state().get('showVexoBox')) this.set({ showVexoBox: await hasVexoIndex(storeId) });
  }

  refreshSku = async (storeId: Id): Promise<void> => {
    this.set({ failure: undefined });
    const first = { storeId, pageSize: 20 };
    const answer = isLoginOrNotOpen()
      ? await ask('POST /goods/skuList', { body: { ...first, sortFlag: BY_DATE } })
      : await ask('POST /goods/unLogin/skuList', {
          body: { ...first, sortFlag: 0, esGoodsInfoDTOList: await guestLines() },
        });
    this.set(succeeded(answer) ? { skus: answer.context.goodsInfoPage?.content ?? [] } : { failure: answer });
  };

  /** Takes the coupons that the store gives to its visitors. */
  async #takeCoupons(storeId: Id): Promise<void> {
    const customerId = (await isLogin()) && (await storedLogin())?.customerId;
    if (!customerId) return;
    const answer = await ask('GET /store/storeCoupons/:storeId/:customerId', { storeId, customerId });
    if (succeeded(answer)) await showRegisterModel(answer.context, undefined, false, 'enterStoreCouponVisible');
  }

  /** Follows the store, or stops following it. */
  follow = async (): Promise<void> => {
    const { storeId, isFollowed } = this.state().get('store');
    if (storeId === undefined) return;
    if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
    const answer = await (isFollowed
      ? ask('DELETE /store/storeFollow', { body: { storeIds: [storeId] } })
      : ask('POST /store/storeFollow', { body: { storeId } }));
    if (succeeded(answer)) await this.init(storeId);
    else tipFailure(answer);
  };

  openService = async (): Promise<void> => {
    const { serviceFlag, wechatInfo, store } = this.state().toObject();
    await openService({ storeId: store.storeId }, { serviceFlag, wechatInfo });
  };
}
