import { ask } from '~/api/ask';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type {
  PointsExchangeRequest,
  PointsTradeCommitResultVO,
  PointsTradeConfirmResponse,
} from '~/api/records/membership';
import { known, submitOnce } from '~/api/submitOnce';
import { isInFront } from '~/core/errand';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, soon, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { formatDate } from '~/core/util/date';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import type { Kept } from '~/tykit/biz/address/kept';
import { isOutOfReach, tellOutOfReach } from '~/tykit/biz/checkout/order/outOfReach';
import { isPayPwdValid } from '~/tykit/biz/money/payPassword';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { isVirtual } from '~/tykit/biz/orders/states';
import { Alert } from '~/tykit/modal/alerts';

type State = {
  defaultAddr: Partial<DeliveryAddressVO>;
  /** Whether the buyer's address is being loaded, is known, or has failed to load. */
  addressState: 'awaited' | 'known' | 'failed';
  /** The address lacks details that the buyer should add. */
  needComplete: boolean;
  /** The exchange, and the buyer's message to the store. */
  pointsOrderConfirm: PointsExchangeRequest & { buyerRemark: string };
  /** The goods and their store; absent until loaded. */
  store: PointsTradeConfirmResponse['pointsTradeConfirmItem'];
  totalPoints: number;
  /** The goods need no delivery. */
  isVirtualGoods: boolean;
  /** The dialog for the pay password is open. */
  visible: boolean;
};

class PointsOrderConfirmActor extends Actor<State> {
  defaultState(): State {
    return {
      defaultAddr: {},
      addressState: 'awaited',
      needComplete: false,
      pointsOrderConfirm: { pointsGoodsId: '', num: 0, buyerRemark: '' },
      store: undefined,
      totalPoints: 0,
      isVirtualGoods: false,
      visible: false,
    };
  }
}

const TOO_FEW_POINTS = 'K010145';

/** Milliseconds without a change after which the entries are saved. */
const QUIET = 300;

/** The stored choices of a checkout. Those with `pointsOrderConfirm` belong to this screen. */
interface KeptExchange extends Kept {
  pointsOrderConfirm?: PointsExchangeRequest;
}

/** Leaves the checkout when nothing can be ordered here any more. */
export const toMall = () => msg.emit('router: replace', { routeName: 'PointsMall' });

/** The buyer's default address. If there is none, or no answer, it is looked for in the list of his addresses. */
async function askUsualAddress(): Promise<ApiResponse<Partial<DeliveryAddressVO>>> {
  const answer = await soon(ask('GET /customer/addressinfo'));
  if (answer.context?.deliveryAddressId) return answer;
  const { context: list = [], ...rest } = await ask('GET /customer/addressList?req');
  return { ...rest, context: list.find(({ isDefaltAddress }) => isDefaltAddress === 1) ?? list[0] };
}

export class PointsOrderConfirmStore extends Store<State> {
  /** Drops a save that a newer change has overtaken. */
  readonly #keeping = new Runs();
  #others: KeptExchange | undefined;
  /** The customer who made the present entries. */
  #owner: string | undefined;
  /** He has placed his order. */
  #isPlaced = false;

  override bindActor() {
    return [new PointsOrderConfirmActor()];
  }

  /**
   * Loads the goods, and the address in parallel. After a reload the screen starts with the saved entries; when the
   * buyer comes back, it keeps the present ones.
   */
  confirmInit = async ({ params, begun }: Partial<RouteParams['PointsOrderConfirm']>): Promise<ApiResponse> => {
    const { pointsGoodsId = '', num = 0 } = params ?? {};
    const isAnothers = this.#owner !== undefined && this.#owner !== session.customerId;
    this.#owner = session.customerId;
    this.#isPlaced &&= !isAnothers;
    // The buyer had left when his order was placed, and has now come back.
    if (this.#isPlaced) msg.emit('router: replace', { routeName: 'PointsOrderList' });
    if (isAnothers || pointsGoodsId !== this.state().get('pointsOrderConfirm').pointsGoodsId) {
      const { defaultAddr = {}, buyerRemark = '' } = (!isAnothers && begun) || {};
      this.set({ pointsOrderConfirm: { pointsGoodsId, num, buyerRemark }, defaultAddr });
      if (isAnothers) void this.#keepSoon();
    }
    const item = this.#askItem();
    void this.#checkAddress(item);
    const answer = await item;
    if (succeeded(answer)) this.#take(answer.context);
    return answer;
  };

  #askItem() {
    const { pointsGoodsId, num } = this.state().get('pointsOrderConfirm');
    return ask('POST /pointsTrade/getExchangeItem', { body: { pointsGoodsId, num } });
  }
  #take({ pointsTradeConfirmItem, totalPoints = 0, orderTagVO }: PointsTradeConfirmResponse): void {
    const isVirtualGoods = isVirtual({ orderTag: orderTagVO });
    this.set({ store: pointsTradeConfirmItem, totalPoints, isVirtualGoods });
  }

  /** Takes an address that was chosen on a side screen, or loads the usual one. */
  loadAddress = async (): Promise<void> => {
    const chosen = await this.#takeBack();
    const before = this.state().get('defaultAddr');
    const address = chosen ?? before;
    if (address.deliveryAddressId) {
      this.set({ defaultAddr: address, needComplete: Boolean(address.needComplete), addressState: 'known' });
      if (chosen) void this.#keepSoon();
      if (await isIncomplete(address)) this.set({ needComplete: true });
    } else {
      // The buyer has deleted the address of this order.
      if (before.deliveryAddressId) this.set({ defaultAddr: {}, addressState: 'awaited' });
      const answer = await askUsualAddress();
      const { addressState, defaultAddr: present } = this.state().toObject();
      // The buyer has chosen an address in the meantime.
      if (present.deliveryAddressId) return;
      if (!succeeded(answer)) return this.set({ addressState: addressState === 'known' ? 'known' : 'failed' });
      const defaultAddr = answer.context ?? {};
      this.set({ defaultAddr, needComplete: Boolean(defaultAddr.needComplete), addressState: 'known' });
    }
  };
  /** Reads the address that a side screen has stored for this order, and puts back the choices of another checkout. */
  async #takeBack(): Promise<KeptExchange['defaultAddr']> {
    const kept = await storage.getJson<KeptExchange>(cache.ORDER_CONFIRM);
    if (!kept?.pointsOrderConfirm) return undefined;
    if (this.#others) await storage.setJson(cache.ORDER_CONFIRM, this.#others);
    else await storage.remove(cache.ORDER_CONFIRM);
    this.#others = undefined;
    return kept.defaultAddr ?? {};
  }

  async #checkAddress(item: Promise<unknown>): Promise<void> {
    await Promise.all([item, this.loadAddress()]);
    const { provinceId, deliveryAddressId } = this.state().get('defaultAddr');
    if (!provinceId || !deliveryAddressId || this.state().get('isVirtualGoods')) return;
    const answer = await ask('POST /trade/verifyPurchase', { body: { addressId: deliveryAddressId } });
    if (isOutOfReach(answer)) this.#tellOutOfReach(answer);
  }
  #tellOutOfReach(answer: ApiResponse): void {
    tellOutOfReach(answer, { changeAddress: () => void this.chooseAddress('address') });
  }

  /** Stores the present address for the address screens, with the purpose for which it is chosen. */
  saveSessionStorage = async (comeFrom: string): Promise<void> => {
    const { defaultAddr, pointsOrderConfirm } = this.state().toObject();
    const before = await storage.getJson<KeptExchange>(cache.ORDER_CONFIRM);
    if (!before?.pointsOrderConfirm) this.#others = before ?? undefined;
    await storage.setJson(cache.ORDER_CONFIRM, { defaultAddr, pointsOrderConfirm, comeFrom });
  };

  chooseAddress = async (comeFrom = 'pointsAddress'): Promise<void> => {
    const hasAddress = Boolean(this.state().get('defaultAddr').deliveryAddressId);
    await this.saveSessionStorage(hasAddress ? comeFrom : 'firstPointsAddress');
    msg.emit('router: goToNext', { routeName: hasAddress ? 'UserReceiveAddress' : 'UserAddressEditShop' });
  };

  saveBuyerRemark = (buyerRemark: string): void => {
    this.set({ pointsOrderConfirm: { ...this.state().get('pointsOrderConfirm'), buyerRemark } });
    void this.#keepSoon();
  };
  /** Saves the entries in the route's parameters, which survive a browser's reload. */
  async #keepSoon(): Promise<void> {
    const isLate = this.#keeping.begin();
    await pause(QUIET);
    const { defaultAddr, pointsOrderConfirm } = this.state().toObject();
    const begun = { defaultAddr, buyerRemark: pointsOrderConfirm.buyerRemark };
    if (!isLate()) msg.emit('router: setParams', { begun });
  }

  showPassword = (visible: boolean): void => this.set({ visible });

  #hasAddress(): boolean {
    const { isVirtualGoods, defaultAddr } = this.state().toObject();
    if (isVirtualGoods || defaultAddr.deliveryAddressId) return true;
    tip('请选择收货地址！');
    return false;
  }

  checkPassword = async (): Promise<void> => {
    if (this.#hasAddress() && (await isPayPwdValid('积分支付'))) this.showPassword(true);
  };

  /** Places the order after the pay password was confirmed. */
  submit = async (): Promise<void> => {
    this.showPassword(false);
    if (!this.#hasAddress()) return;
    const { isVirtualGoods, defaultAddr, pointsOrderConfirm } = this.state().toObject();
    const { deliveryAddressId, updateTime, deliveryAddress = '', houseNum = '' } = defaultAddr;
    if (!isVirtualGoods && defaultAddr.needComplete) {
      return Alert({ text: '请完善收货地址', fnText: '立即完善', fn: () => void this.#completeAddress() });
    }
    const { pointsGoodsId, num } = pointsOrderConfirm;
    const body = {
      consigneeId: isVirtualGoods ? null : (deliveryAddressId ?? null),
      consigneeAddress: isVirtualGoods ? null : deliveryAddress + houseNum,
      consigneeUpdateTime: updateTime ? formatDate(updateTime) : null,
      orderSource: 'APP' as const,
      ...pointsOrderConfirm,
    };
    await submitOnce({
      what: ['points order', pointsGoodsId, num],
      // If the buyer has left the screen by now, nothing is sent.
      send: async () =>
        (await this.#isAsShown()) && isInFront() ? ask('POST /pointsTrade/commit', { body }) : undefined,
      lookUp: () => ask('POST /points/trade/page', { body: { orderType: 'POINTS_ORDER', pageNum: 0, pageSize: 20 } }),
      find: ({ content }, isNew): PointsTradeCommitResultVO | undefined => {
        const skuId = this.state().get('store')?.tradeItem?.skuId;
        const newOrder = known(content).find(
          (order) =>
            // The order of a coupon has no goods.
            !order.tradeCouponItem &&
            order.tradeState.flowState !== 'VOID' &&
            order.tradeItems.every((line) => line.skuId === skuId && line.num === num) &&
            isNew(createdAt(order)) &&
            // Without its goods the order can't be told from others.
            known(order.tradeItems[0]),
        );
        return newOrder && { tid: newOrder.id, points: newOrder.tradePrice.points };
      },
      place: '积分订单',
      route: { routeName: 'PointsOrderList' },
      done: ({ tid = '', points = 0 }) => {
        this.#isPlaced = true;
        // If the buyer has left the screen by now, the success page doesn't open.
        tip(`兑换成功，消耗${points}积分`);
        msg.emit('router: replace', { routeName: 'PointsConfirmSuccess', result: { tid, points } });
      },
      refused: (answer) => this.#tellRefusal(answer),
    });
  };

  async #completeAddress(): Promise<void> {
    await this.saveSessionStorage('pointsAddress');
    const addressId = this.state().get('defaultAddr').deliveryAddressId;
    msg.emit('router: goToNext', { routeName: 'UserAddressEditShop', addressId });
  }

  /** Whether the price is still the one on the screen. The order itself is sent without an amount. */
  async #isAsShown(): Promise<boolean> {
    const shown = this.state().get('totalPoints');
    const answer = await this.#askItem();
    if (!succeeded(answer)) {
      if (isRefused(answer)) this.#tellRefusal(answer);
      else tipFailure(answer);
      return false;
    }
    this.#take(answer.context);
    const { totalPoints } = this.state().toObject();
    if (totalPoints !== shown) tip(`所需积分已变为${totalPoints}，请确认后重新提交`);
    return totalPoints === shown;
  }

  #tellRefusal(answer: ApiResponse): void {
    if (answer.isTold) return;
    if (isOutOfReach(answer)) return this.#tellOutOfReach(answer);
    Alert({ text: answer.code === TOO_FEW_POINTS ? '当前积分不足' : answer.message, fn: toMall });
  }
}
