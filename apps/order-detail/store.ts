import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { readServerClock, serverNow } from '~/api/serverClock';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, soon, succeeded, tipFailure } from '~/core/request/answer';
import { Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { inTime } from '~/core/util/inTime';
import { type IsLate, Runs } from '~/core/util/runs';
import { celebrate } from '~/tykit/biz/cart/added';
import { purchaseNumAdd } from '~/tykit/biz/cart/customerCart';
import { CARDS_CHANGED, type ConfirmSplitInfo } from '~/tykit/biz/checkout/cardSplit';
import { forgetCheckout } from '~/tykit/biz/checkout/carryOver';
import type { CouponPageInfo } from '~/tykit/biz/checkout/couponChoice';
import { questions } from '~/tykit/biz/checkout/order/questions';
import { goOnWithout } from '~/tykit/biz/checkout/order/submit';
import { picturesOf } from '~/tykit/biz/orders/Attached';
import { applyRefund, returnSkuSecond } from '~/tykit/biz/orders/applyRefund';
import type { Operation } from '~/tykit/biz/orders/buttons';
import { distanceBetween } from '~/tykit/biz/orders/distance';
import {
  isPaidOnline,
  openAddressChange,
  openCalendar,
  openDeposit,
  openLogistics,
  openVirtualReturn,
  orderTypeOf,
} from '~/tykit/biz/orders/open';
import { handOut, isOneParcel } from '~/tykit/biz/orders/operate';
import { cancelOrder, defaultPay, payOrder } from '~/tykit/biz/orders/operations';
import { Alert } from '~/tykit/modal/alerts';
import type { DetailLine, DetailOrder } from './lines';
import { OrderDetailActor, type OrderDetailState, OrderMaxPointQL, splitQL, tailTotalQL } from './state';
import { chooseCoupons, isTailDue, restOf, storeFreightsOf, tailCommit } from './tail';

/** Fills the parts of an order that the server may leave out. */
const whole = (oId: string, order: Partial<TradeVO>): DetailOrder => ({
  ...order,
  id: order.id ?? oId,
  tradeState: order.tradeState ?? ({} as TradeVO['tradeState']),
  tradeItems: order.tradeItems ?? [],
  tradePrice: order.tradePrice ?? ({} as TradeVO['tradePrice']),
});

/** One order with its actions, and the payment of the rest of a deposit sale. */
export class OrderDetailStore extends Store<OrderDetailState> {
  #oId = '';
  /** Drops answers after the screen has closed, or after a newer load has begun. */
  readonly #loads = new Runs();
  /** The open side screen, whose choice has to be taken over at the return. */
  #trip: 'coupon' | 'giftCard' | undefined;
  /** A side screen was opened before, so the checkout's storage holds the choices for this order. */
  #hasLeft = false;
  /** The coupons for the rest have failed to load, so its price may be too high. */
  #lacksCoupons = false;
  /** Whether a SKU is delivered periodically, for the SKUs that have been looked up. */
  readonly #cycleGoods = new Map<string, boolean>();

  override bindActor() {
    return [new OrderDetailActor()];
  }

  /** Loads the order into the state. Without arguments it loads the present one again. */
  init = async (oId = this.#oId, communityOrder = this.state().get('communityOrder')): Promise<ApiResponse> => {
    const isLate = this.#loads.begin();
    this.#oId = oId;
    this.set({ loadingVisible: true, communityOrder });
    await this.#takeBack();
    const [answer] = await Promise.all([
      ask('GET /trade/:tid', { tid: oId }),
      readServerClock(),
      inTime(this.#loadRules()),
      this.#loadService(),
    ]);
    if (isLate()) return answer;
    if (succeeded(answer)) await this.#show(whole(oId, answer.context), isLate);
    if (!isLate()) this.set({ loadingVisible: false });
    return answer;
  };
  reload = async (): Promise<void> => void (await this.init());
  leave = (): void => {
    this.#loads.end();
    if (this.#hasLeft) void forgetCheckout();
  };

  async #show(order: DetailOrder, isLate: IsLate): Promise<void> {
    // Messages about parcels lead here for all orders, but points orders have a screen of their own.
    if (order.orderType === 'POINTS_ORDER')
      return msg.emit('router: replace', { routeName: 'PointsOrderDetail', oId: order.id });
    const isDue = isTailDue(order, serverNow());
    const distance = await this.#distance(order);
    if (isLate()) return;
    this.set({ detail: this.#marked(order), isTailDue: isDue, distance });
    void this.#findCycleGoods(order);
    if (isDue) await this.#prepareTail(order, isLate);
  }

  async #loadRules(): Promise<void> {
    const [simple, points] = await Promise.all([ask('GET /orderConfig/simplify'), ask('GET /pointsConfig')]);
    if (succeeded(simple)) this.set({ buyerModifyConsigneeFlag: Boolean(simple.context.buyerModifyConsigneeFlag) });
    if (succeeded(points)) this.set({ pointConfig: points.context });
  }
  async #loadService(): Promise<void> {
    const [online, phone] = await Promise.all([storage.get(cache.ONLINE_FLAG), storage.get(cache.BOSS_CONTACT_PHONE)]);
    this.set({ onlineFlag: online === 'true' || online === '1', bossContactPhone: phone ?? '' });
  }
  /** The distance to the pick-up point from the delivery address, or else from the buyer's position. */
  async #distance({ pickSettingInfo, consignee }: DetailOrder): Promise<number | undefined> {
    if (!pickSettingInfo) return undefined;
    const position = await storage.getJson<{ longitude?: number; latitude?: number }>(cache.CURRENT_POSITION_INFO);
    return distanceBetween(pickSettingInfo, consignee) ?? distanceBetween(pickSettingInfo, position ?? undefined);
  }
  #marked = (order: DetailOrder): DetailOrder => ({
    ...order,
    tradeItems: order.tradeItems.map((line) => ({ ...line, isCycleGood: this.#cycleGoods.get(line.skuId) })),
  });
  async #findCycleGoods({ tradeItems }: DetailOrder): Promise<void> {
    const skuIds = new Set(tradeItems.map(({ skuId }) => skuId).filter((skuId) => !this.#cycleGoods.has(skuId)));
    await Promise.all([...skuIds].map(this.isCycleGood));
    const { detail } = this.state().toObject();
    if (detail && skuIds.size) this.set({ detail: this.#marked(detail) });
  }
  isCycleGood = async (skuId: string): Promise<void> => {
    const answer = await ask('GET /goods/isBuyCycle/:skuId', { skuId });
    if (succeeded(answer)) this.#cycleGoods.set(skuId, Boolean(answer.context));
  };

  // Actions

  operate = (text: Operation): unknown => {
    const { detail: order } = this.state().toObject();
    if (!order) return undefined;
    switch (text) {
      case '去付款':
        return payOrder(order, 'router: replace');
      case '支付定金':
        return openDeposit(order);
      case '支付尾款':
        return this.payBalance();
      case '取消订单':
        return cancelOrder(order.id, () => msg.emit('router: refresh'));
      case '退货退款':
        return openVirtualReturn(order) || applyRefund(order.id, { tellsFailure: true, reload: this.reload });
      case '物流信息':
        return openLogistics(order, isOneParcel(order));
      case '确认收货':
        return msg.emit('router: goToNext', {
          routeName: 'ShipRecord',
          tId: order.id,
          type: 0,
          orderType: orderTypeOf(order),
        });
      case '配送日历':
        return openCalendar(order);
      case '修改地址':
        return openAddressChange(order);
      case '核销':
      case '无码核销':
      case '通知取货':
        return handOut(text, order.id, () => msg.emit('router: refresh'));
      default:
        return undefined;
    }
  };
  /** Refunds one line of a periodic purchase as a whole, without a form. */
  returnSkuSecond = (line: DetailLine): Promise<void> => returnSkuSecond(this.#oId, [line], this.reload);

  /** Puts a line of the order into the cart again. */
  batchAdd = async ({ skuId, startSaleNum }: DetailLine): Promise<void> => {
    const answer = await purchaseNumAdd(skuId, startSaleNum || 1, { businessModel: 'duv' });
    if (succeeded(answer)) celebrate([skuId]);
    else tipFailure(answer);
  };

  changeShowCustomerPanel = (showCustomerPanel: boolean): void => this.set({ showCustomerPanel });
  /** Opens the attached pictures, with the given one first, or closes them. */
  changeAnnexMask = (index = 0): void => {
    this.set({
      annexMaskShow: !this.state().get('annexMaskShow'),
      sortEnclosures: picturesOf(this.state().get('detail'), index),
    });
  };

  // The rest of a deposit sale

  async #prepareTail(order: DetailOrder, isLate: IsLate): Promise<void> {
    const before = this.state().get('couponPageInfo');
    const [choice, customer, gateway] = await Promise.all([
      chooseCoupons(order, before),
      soon(ask('GET /customer/customerCenter')),
      soon(ask('GET /ledgeraccount/checkGatewayOpen')),
    ]);
    if (isLate()) return;
    this.#lacksCoupons = !choice;
    this.set({
      couponPageInfo: choice?.couponPageInfo ?? before,
      ...(choice && { canUseFreightCouponsLength: choice.freightCoupons }),
      isLakalaPayment: Boolean(gateway.context),
      ...(succeeded(customer) && { totalPoint: customer.context.pointsAvailable ?? 0 }),
    });
    this.#takePoints(this.state().get('integralInput'));
  }
  /** Takes over the choice of a side screen from the device, even if the mall doesn't answer. */
  async #takeBack(): Promise<void> {
    const trip = this.#trip;
    this.#trip = undefined;
    if (trip === 'giftCard') {
      const { checkedGiftCards = [] } = (await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO)) ?? {};
      this.set({ giftCards: checkedGiftCards });
    }
    const couponPageInfo = trip === 'coupon' && (await storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON));
    if (couponPageInfo) this.set({ couponPageInfo });
  }
  /** Side screens read their input where checkouts store it. The data of another checkout have to be cleared first. */
  async #leaveFor(trip: 'coupon' | 'giftCard'): Promise<void> {
    if (!this.#hasLeft) await forgetCheckout();
    await storage.remove(cache.CONFIRM_TRADE_PARAMS);
    this.#hasLeft = true;
    this.#trip = trip;
  }
  useCoupons = async (forFreight = false): Promise<void> => {
    const { detail, couponPageInfo } = this.state().toObject();
    if (!detail) return;
    // The side screen starts with the coupons in use. Unknown ones would count as "none" from then on.
    const inUse = couponPageInfo ?? (await chooseCoupons(detail, undefined))?.couponPageInfo;
    // Another side screen may be open by now.
    if (!isInFront()) return;
    if (!inUse) return tip(`${questions.coupons}信息获取失败，请稍后再试`);
    await this.#leaveFor('coupon');
    await storage.setJson(cache.ORDER_CONFIRM_COUPON, inUse);
    await storage.setJson(cache.CHECKOUT_COUPONS_PARAMS, storeFreightsOf(detail));
    msg.emit('router: goToNext', {
      routeName: forFreight ? 'UseFreightCoupon' : 'UseCoupon',
      totalPrice: restOf(detail),
      bookingSaleFlag: true,
      tid: detail.id,
      storeIds: String(detail.supplier?.storeId ?? ''),
    });
  };
  useGiftCards = async (): Promise<void> => {
    await this.#leaveFor('giftCard');
    const { deduction, ...split } = this.bigQuery(splitQL);
    await storage.setJson(cache.CONFIRM_SPLIT_INFO, split);
    msg.emit('router: goToNext', { routeName: 'UseGiftCard' });
  };

  /** Takes the typed points, up to the highest number that the order allows. */
  setUsePoint = (input: string): void => {
    if (/^\d*$/.test(input)) return this.#takePoints(input);
    Alert({ text: '请填写正确的积分' });
    this.set({ usePoint: 0, integralInput: input });
  };
  #takePoints(input: string): void {
    const most = this.bigQuery(OrderMaxPointQL);
    if (!this.state().get('showPoint') || !most) return this.changeSwitch(false);
    this.set({
      usePoint: Math.min(Number(input) || 0, most),
      integralInput: Number(input) > most ? String(most) : input,
    });
  }
  changeSwitch = (showPoint: boolean): void => this.set({ showPoint, usePoint: 0, integralInput: '' });

  /**
   * Whether the price on show can be paid. Coupons that failed to load are loaded again, and the buyer sees a changed
   * price before he pays it.
   */
  async #isAsShown(): Promise<boolean> {
    if (!this.#lacksCoupons) return true;
    const shown = this.bigQuery(tailTotalQL);
    await this.reload();
    // The buyer has left the screen, so nothing is paid.
    if (!isInFront()) return false;
    if (this.#lacksCoupons) return goOnWithout(questions.coupons);
    const isSame = this.bigQuery(tailTotalQL) === shown;
    if (!isSame) tip('订单金额有变化，请确认后再提交');
    return isSame;
  }
  /** Sends the choices for the rest, and then opens the cashier if there is anything left to pay. */
  payBalance = async (): Promise<void> => {
    if (!(await this.#isAsShown())) return;
    const { detail, ...choices } = this.state().toObject();
    if (!detail) return;
    const { checkedGiftCards } = this.bigQuery(splitQL);
    const answer = await ask('POST /trade/commit/final', { body: tailCommit(detail, choices, checkedGiftCards) });
    if (answer.code === CARDS_CHANGED) this.set({ giftCards: [] });
    if (!succeeded(answer)) {
      tipFailure(answer);
      // The points or coupons may have been spent elsewhere. The next try uses what the mall still offers.
      await storage.remove(cache.IS_SELECT_COUPONS);
      return this.reload();
    }
    const [trade] = answer.context;
    if (trade?.price === 0) return defaultPay(detail.id, 'router: replace');
    msg.emit('router: replace', { routeName: isPaidOnline(detail) ? 'PayOrder' : 'FillPayment', tid: detail.id });
  };
}
