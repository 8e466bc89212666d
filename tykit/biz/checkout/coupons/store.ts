import { ask } from '~/api/ask';
import type { CouponPricing, CouponTradeParam, StoreFreight } from '~/api/records/checkout';
import type { CouponCodeVO } from '~/api/records/coupons';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { Runs } from '~/core/util/runs';
import { type CouponPageInfo, isPlatform, pageInfoOf } from '../couponChoice';
import { choose } from './groups';

type Params = RouteParams['UseCoupon'];

export type CouponChoiceState = {
  /** 0: coupons that can be used for the order, 1: the others. */
  tabKey: number;
  storeIds: readonly string[];
  coupons: readonly CouponCodeVO[];
  /** Codes of the coupons in use. */
  chosen: readonly string[];
  showHelp: boolean;
};

class CouponChoiceActor extends Actor<CouponChoiceState> {
  defaultState(): CouponChoiceState {
    return { tabKey: 0, storeIds: [], coupons: [], chosen: [], showHelp: false };
  }
}

/** Taps within so many milliseconds are ignored: a quick second tap on the reloaded lists would undo the choice. */
const REST = 800;

const texts = (ids: readonly (string | undefined)[] = []) => ids.filter((id): id is string => Boolean(id));

/** Chooses coupons of an order, for its goods or for its freight. The server prices each choice. */
export abstract class CouponChoiceStore extends Store<CouponChoiceState> {
  /** 0 for the goods, 1 for the freight. */
  abstract readonly kind: 0 | 1;
  #params: Partial<Params> | undefined;
  /** Chosen coupons of the other kind, which the server includes in the price. */
  #others: string[] = [];
  /** The platform's coupon that was in use when the screen opened. */
  #platformBefore: string | undefined;
  #pricing: CouponPricing | undefined;
  #settling: Promise<void> = Promise.resolve();
  readonly #loads = new Runs();
  #tapped = Number.NEGATIVE_INFINITY;

  override bindActor() {
    return [new CouponChoiceActor()];
  }

  /** Starts with the stored choice. When the buyer comes back to this screen, his choice on it stays. */
  load = async (params: Partial<Params>): Promise<ApiResponse> => {
    if (!this.#params) {
      const { couponCodeId, couponCodeIds, freightCouponCodeIds } = await this.#stored();
      const [forGoods, forFreight] = [texts([couponCodeId, ...(couponCodeIds ?? [])]), texts(freightCouponCodeIds)];
      const [chosen, along] = this.kind === 0 ? [forGoods, forFreight] : [forFreight, forGoods];
      this.#others = along;
      this.#platformBefore = couponCodeId;
      this.set({ chosen, storeIds: (params.storeIds ?? '').split(',') });
    }
    this.#params = params;
    return this.#askLists();
  };

  /** Loads the lists. A chosen store coupon's discount decides which other coupons reach their threshold. */
  async #askLists(): Promise<ApiResponse> {
    const isLate = this.#loads.begin();
    const params = this.#params;
    const storeFreights = await this.#freights();
    const ask01 = (useStatus: 0 | 1) =>
      ask('POST /trade/purchase/coupons/list', {
        body: {
          purchasePrice: params?.totalPrice,
          useStatus,
          couponListType: this.kind,
          selectedCouponCodeIds: this.#codes(),
          storeFreights,
          bookingSaleFlag: params?.bookingSaleFlag,
          tid: params?.tid,
        },
      });
    const [usable, others] = await Promise.all([ask01(1), ask01(0)]);
    if (isLate() || !succeeded(usable)) return usable;
    const rest = succeeded(others) ? (others.context.couponCodeList ?? []) : [];
    this.set({ coupons: [...(usable.context.couponCodeList ?? []), ...rest] });
    return usable;
  }
  /** The codes of all coupons in use. Without a platform coupon, an empty text takes its place. */
  #codes(): string[] {
    const { coupons, chosen } = this.state().toObject();
    const all = [...chosen, ...this.#others];
    const ofPlatform = [this.#platformBefore, ...coupons.filter(isPlatform).map(({ couponCodeId }) => couponCodeId)];
    return all.some((id) => ofPlatform.includes(id)) ? all : [...all, ''];
  }
  #stored = async () => (await storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON)) ?? {};
  #freights = () => storage.getJson<StoreFreight[]>(cache.CHECKOUT_COUPONS_PARAMS);

  /** Selects or deselects a coupon. If the server refuses the choice, it is undone. */
  onChooseCoupon = (coupon: CouponCodeVO): Promise<void> => {
    const now = Date.now();
    if (this.kind === 0 && now - this.#tapped < REST) return this.#settling;
    this.#tapped = now;
    this.#settling = this.#settling.then(() => this.#choose(coupon));
    return this.#settling;
  };
  async #choose(coupon: CouponCodeVO): Promise<void> {
    const { coupons, chosen: before } = this.state().toObject();
    const chosen = choose(coupons, before, coupon);
    this.set({ chosen });
    const answer = await ask('POST /coupon-code/checkout-coupons', {
      body: {
        couponCodeIds: [...new Set([...chosen, ...this.#others])],
        points: this.#params?.point,
        storeFreights: await this.#freights(),
        tradeParams: await storage.getJson<CouponTradeParam[]>(cache.CONFIRM_TRADE_PARAMS),
      },
    });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return this.set({ chosen: before });
    }
    this.#pricing = answer.context;
    const unreached = answer.context.unreachedIds ?? [];
    this.set({ chosen: chosen.filter((id) => !unreached.includes(id)) });
    if (this.kind !== 0 || coupon.platformFlag === 1) return;
    const lists = await this.#askLists();
    if (!succeeded(lists)) tipFailure(lists);
  }

  changeTabKey = (tabKey: number): void => this.set({ tabKey });
  changeHelp = (): void => this.set({ showHelp: !this.state().get('showHelp') });

  /** Hands the choice back to the checkout. If the buyer has changed nothing, the stored coupons stay as they are. */
  onSubmit = async (): Promise<void> => {
    await this.#settling;
    const stored = await this.#stored();
    const { coupons, chosen } = this.state().toObject();
    const chosenCoupons = coupons.filter(({ couponCodeId = '' }) => chosen.includes(couponCodeId));
    const [forGoods, forFreight] =
      this.kind === 0 ? [chosenCoupons, stored.checkFreightCoupons ?? []] : [stored.checkCoupon ?? [], chosenCoupons];
    if (this.#pricing) {
      const info = pageInfoOf(
        { coupons: forGoods, freightCoupons: forFreight },
        this.#pricing,
        this.#params?.point ?? 0,
        stored,
      );
      await storage.setJson(cache.ORDER_CONFIRM_COUPON, { ...info, autoFill: this.kind === 0 || info.autoFill });
    }
    // Freight coupons that the buyer has chosen himself stay. Otherwise the next price calculation chooses them.
    if (this.kind === 1) await storage.set(cache.IS_SELECT_COUPONS, 'true');
    else await storage.remove(cache.IS_SELECT_COUPONS);
    const eventType = this.kind === 0 ? 'use-coupon' : 'use-freight-coupon';
    await storage.setJson(cache.CONFIRM_ROUTE_INFO, { eventType, data: {} });
    msg.emit('goods-detail:msg');
    msg.emit('router: back');
  };
}
