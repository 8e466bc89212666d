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
import { type ApiResponse, isRefused, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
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
  /** Whether the buyer's address is being asked for, is known, or could not be had. */
  addressState: 'awaited' | 'known' | 'failed';
  /** The buyer should complete the address. */
  needComplete: boolean;
  /** What he wants, and what he tells the store. */
  pointsOrderConfirm: PointsExchangeRequest & { buyerRemark: string };
  /** The goods and their store; absent until they are known. */
  store: PointsTradeConfirmResponse['pointsTradeConfirmItem'];
  totalPoints: number;
  /** They need no delivery. */
  isVirtualGoods: boolean;
  /** The pay password is asked for. */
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

/** What is filled in is kept when the buyer has been quiet for so long. */
const QUIET = 300;

/** What lies on the device while an address is chosen for this order, and not for another checkout's. */
interface KeptExchange extends Kept {
  pointsOrderConfirm?: PointsExchangeRequest;
}

/** Nothing can be ordered here any more. */
export const toMall = () => msg.emit('router: replace', { routeName: 'PointsMall' });

export class PointsOrderConfirmStore extends Store<State> {
  /** The latest choice is kept once the buyer has been quiet for a while. */
  readonly #keeping = new Runs();
  #others: KeptExchange | undefined;

  override bindActor() {
    return [new PointsOrderConfirmActor()];
  }

  /**
   * Brings the goods, and the address beside them. Opened again, or after a browser's reload, the screen begins with what
   * was filled in; when the buyer comes back, it is as he left it.
   */
  confirmInit = async ({ params, begun }: Partial<RouteParams['PointsOrderConfirm']>): Promise<ApiResponse> => {
    const { pointsGoodsId = '', num = 0 } = params ?? {};
    if (pointsGoodsId !== this.state().get('pointsOrderConfirm').pointsGoodsId) {
      const { defaultAddr = {}, buyerRemark = '' } = begun ?? {};
      this.set({ pointsOrderConfirm: { pointsGoodsId, num, buyerRemark }, defaultAddr });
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

  /** An address that was chosen for this order comes back by the device's store. */
  loadAddress = async (): Promise<void> => {
    const chosen = await this.#takeBack();
    const held = chosen ?? this.state().get('defaultAddr');
    if (held.deliveryAddressId) {
      this.set({ defaultAddr: held, needComplete: Boolean(held.needComplete), addressState: 'known' });
      if (chosen) void this.#keepSoon();
      if (await isIncomplete(held)) this.set({ needComplete: true });
    } else {
      const answer = await ask('GET /customer/addressinfo');
      const { addressState } = this.state().toObject();
      if (!succeeded(answer)) return this.set({ addressState: addressState === 'known' ? 'known' : 'failed' });
      const defaultAddr = answer.context ?? {};
      this.set({ defaultAddr, needComplete: Boolean(defaultAddr.needComplete), addressState: 'known' });
    }
  };
  /** What another checkout had left on the device lies there again afterwards. */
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

  /** The address screens find there what they change, and for whom. */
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
  /** With the screen's own parameters it outlives a browser's reload. */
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

  /** The pay password was right. */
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
      // If the buyer leaves before it is sent, he spends nothing.
      send: async () =>
        (await this.#isAsShown()) && isInFront() ? ask('POST /pointsTrade/commit', { body }) : undefined,
      lookUp: () => ask('POST /points/trade/page', { body: { orderType: 'POINTS_ORDER', pageNum: 0, pageSize: 20 } }),
      find: ({ content }, isNew): PointsTradeCommitResultVO | undefined => {
        const skuId = this.state().get('store')?.tradeItem?.skuId;
        // The order of a coupon may come without goods.
        const made = known(content).find(
          (order) =>
            order.tradeItems?.some((line) => line.skuId === skuId && line.num === num) && isNew(createdAt(order)),
        );
        return made && { tid: made.id, points: made.tradePrice.points };
      },
      place: '积分订单',
      route: { routeName: 'PointsOrderList' },
      done: ({ tid = '', points = 0 }) => {
        // He may be elsewhere by now, where nothing opens.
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

  /** An order names no amount: it is placed only if it still costs what the buyer sees. */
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
