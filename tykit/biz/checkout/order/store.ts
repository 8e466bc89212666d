import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { ask } from '../../../../api/ask';
import type { CommitRequest, CommittedTrade, FreightVO, PurchaseSnapshot } from '../../../../api/records/checkout';
import type { Id } from '../../../../api/records/common';
import type { DeliveryAddressVO } from '../../../../api/records/customers';
import { submitOnce } from '../../../../api/submitOnce';
import { msg, tip } from '../../../../core/msg';
import { type ApiResponse, isAnswered, succeeded, tipFailure } from '../../../../core/request/answer';
import type { RouteParams } from '../../../../core/routes';
import { type Actor, Store } from '../../../../core/state/store';
import { cache } from '../../../../core/storage/keys';
import { storage } from '../../../../core/storage/storage';
import { Alert, Confirm } from '../../../modal/alerts';
import { onReturn } from '../../../page/onReturn';
import { isIncomplete } from '../../address/incomplete';
import { fullAddress } from '../../address/text';
import { openCart } from '../../cart/openCart';
import { forgetCheckout, type OrderConfirmCache } from '../carryOver';
import { type OrderConfirmItem, type StoreBlock, startChoices } from '../choices';
import type { CouponPageInfo } from '../couponChoice';
import type { PayWay } from '../payWays';
import { isPickedUp } from '../repriced';
import { priceFreight } from './freight';
import { CheckoutActor, type CheckoutState, type ConfirmAddress, payableQL } from './state';
import { commitRequest, goodsOf, ordersOf, whatIsMissing } from './submit';

/** Where the cart, or whoever sells at once, has left the address that its prices were for. */
const PRICED_FOR = 'confirmAddr';
/** What is typed is kept on the device when the buyer has been quiet for so long. */
const QUIET = 300;
const GONE = '订单信息已失效，请重新下单';
/** A promotion no longer holds; the buyer may order all the same. */
const STALE = 'K999999';
/** The address does not fit the goods. */
const OUT_OF_REACH = 'K050053';

export const isSame = (a: Id | undefined, b: Id | undefined): boolean => a !== undefined && String(a) === String(b);
const ofStore = <Row extends { storeId: Id }>(rows: readonly Row[] | undefined, storeId: Id) =>
  rows?.find((row) => isSame(row.storeId, storeId));

/** What is opened from a checkout: it finds this word on the device. */
type SideScreen =
  | 'address'
  | 'firstAddress'
  | 'flashSaleAddress'
  | 'firstFlashSaleAddress'
  | 'payment'
  | 'invoice'
  | 'coupon'
  | 'sku-list';

/**
 * Confirms an order: its address, what is chosen for each store, what it costs. Each way of buying that has a confirmation of
 * its own says where the purchase comes from and what else lowers its price; `More` is what it keeps besides.
 */
export abstract class CheckoutStore<More extends object = object> extends Store<CheckoutState & More> {
  #load = 0;
  #loaded: Promise<void> = Promise.resolve();
  #pricing = 0;
  #priced: Promise<void> = Promise.resolve();
  #isFreightKnown = false;
  /** The side screen opened last. */
  #comeFrom = '';
  #timer: ReturnType<typeof setTimeout> | undefined;
  protected isInFront = true;
  /** What side screens are told when an address is chosen, and when the first one is written. */
  protected readonly addressScreens: readonly [SideScreen, SideScreen] = ['address', 'firstAddress'];

  override bindActor(): Actor<object>[] {
    return [new CheckoutActor()];
  }
  protected get order(): CheckoutState {
    return this.state().toObject();
  }
  protected change(values: Partial<CheckoutState>): void {
    this.set(values as Partial<CheckoutState & More>);
  }

  /** The purchase as the server holds it; nothing when there is none to ask for. */
  protected abstract askPurchase(): Promise<ApiResponse<Partial<PurchaseSnapshot>> | undefined>;
  /** How it can be paid, the usual way first. */
  protected abstract askPayWays(): Promise<readonly PayWay[]>;
  /** After the freight: coupons, cards. Stops when it is no longer the latest run. */
  protected abstract priceRest(isLatest: () => boolean): Promise<void>;
  protected abstract commit(body: CommitRequest): Promise<ApiResponse<CommittedTrade[]>>;
  /** What only this way of buying wants to know. */
  protected async loadMore(): Promise<void> {}
  protected askFreight(): Promise<readonly FreightVO[] | undefined> {
    return priceFreight(this.order);
  }

  /** The screen is in front: for the first time, or again with what its side screens have changed. */
  confirmInit = (): Promise<void> => {
    this.isInFront = true;
    return this.commonInit();
  };
  /** Loads again whenever the buyer comes back from another screen. Gives the function that ends that. */
  follow(navigation: ContextType<typeof NavigationContext>): () => void {
    const offs = [onReturn(navigation, this.confirmInit), navigation?.addListener('blur', this.#leave)];
    return () => {
      for (const off of offs) off?.();
      this.#leave();
    };
  }
  /** Another screen covers it. From here on what is kept on the device is that one's. */
  #leave = (): void => {
    this.isInFront = false;
    clearTimeout(this.#timer);
  };

  /** Loads everything anew, with what is kept on the device. */
  commonInit = (): Promise<void> => {
    this.change({ loading: true });
    this.#loaded = this.#loadAll(++this.#load);
    return this.#loaded;
  };
  async #loadAll(run: number): Promise<void> {
    const before = this.order.orderConfirm;
    const payWays = this.askPayWays();
    const answer = await this.askPurchase();
    if (!answer || run !== this.#load) return;
    if (!succeeded(answer)) {
      const isUnreachable = !isAnswered(answer);
      return this.change({ loading: false, isUnreachable, failure: isUnreachable ? '' : (answer.message ?? GONE) });
    }
    const { tradeConfirmItems = [], ...purchase } = answer.context;
    const kept = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
    const couponPageInfo = await storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON);
    const [defaultAddr, payOptions, ...orderConfirm] = await Promise.all([
      this.#address(kept, Boolean(purchase.isVirtualGoods)),
      payWays,
      ...tradeConfirmItems.map((store) =>
        withInvoiceAddress(ofStore(kept?.orderConfirm, store.supplier.storeId) ?? startChoices(store)),
      ),
    ]);
    if (run !== this.#load) return;
    this.#comeFrom = kept?.comeFrom ?? '';
    this.change({
      purchase,
      defaultAddr,
      payOptions,
      isUnreachable: false,
      failure: tradeConfirmItems.length ? '' : GONE,
      stores: tradeConfirmItems.map((store) => withDelivery(store, kept?.stores)),
      // The buyer may have gone on typing meanwhile.
      orderConfirm: orderConfirm.map((choice) => ({
        ...choice,
        ...changes(ofStore(before, choice.storeId), ofStore(this.order.orderConfirm, choice.storeId)),
      })),
      deliveryStoreId: kept?.deliveryStoreId ?? 0,
      couponPageInfo,
    });
    await this.#restorePayment();
    await Promise.all([
      this.loadMore(),
      this.fetchInvoiceSwitch(),
      this.initSelfDeliveryInfo(),
      this.#checkAddress(),
      this.reprice(),
    ]);
    if (run !== this.#load) return;
    this.change({ loading: false });
    this.#keepSoon();
    void this._verifyPurchaseAddress();
  }

  /** The address chosen in this checkout; else the one that the goods were priced for; else the buyer's default or first. */
  async #address(kept: OrderConfirmCache | undefined, isVirtual: boolean): Promise<ConfirmAddress> {
    if (isVirtual) return {};
    const address = kept?.defaultAddr?.deliveryAddressId ? kept.defaultAddr : ((await this.#usualAddress()) ?? {});
    return { ...address, addressDetail: await fullAddress(address) };
  }
  async #usualAddress(): Promise<ConfirmAddress | undefined> {
    const wanted = await storage.getJson<DeliveryAddressVO>(PRICED_FOR);
    await storage.remove(PRICED_FOR);
    const [byDefault, list] = await Promise.all([
      ask('GET /customer/addressinfo'),
      ask('GET /customer/addressList?req'),
    ]);
    const known = list.context?.find(({ deliveryAddressId }) => isSame(deliveryAddressId, wanted?.deliveryAddressId));
    return known ?? (byDefault.context?.deliveryAddressId ? byDefault.context : list.context?.[0]);
  }
  async #checkAddress(): Promise<void> {
    const { defaultAddr } = this.order;
    const needComplete = Boolean(defaultAddr.deliveryAddressId) && (await isIncomplete(defaultAddr)) === true;
    this.change({ needComplete });
  }

  async #restorePayment(): Promise<void> {
    const paid = await storage.getJson<{ payType?: number | string }>(cache.ORDER_CONFIRM_PAYTYPE);
    const points = await storage.getJson<{ usePoint?: number; integralInput?: string }>(cache.ORDER_POINT);
    this.change({ usePoint: points?.usePoint ?? 0, integralInput: points?.integralInput ?? '' });
    this.payType(Number(paid?.payType ?? -1));
  }
  /** The order's pay way, the same for every store. One that is not offered becomes the first that is. */
  payType = (payId: number | string): void => {
    const { payOptions, orderConfirm } = this.order;
    const payType = Number((payOptions.find(({ id }) => id === String(payId)) ?? payOptions[0])?.id);
    this.change({ payType, orderConfirm: orderConfirm.map((choice) => ({ ...choice, payType })) });
  };

  fetchInvoiceSwitch = async (): Promise<void> => {
    const companyInfoIds = this.order.stores.map(({ supplier }) => supplier.supplierId);
    if (!companyInfoIds.length) return;
    const answer = await ask('POST /account/invoice/switch', { body: { companyInfoIds } });
    if (!succeeded(answer)) return;
    this.#eachChoice((choice) => {
      const known = answer.context.find(({ companyInfoId }) => isSame(companyInfoId, choice.supplierId));
      return known ? { ...choice, iSwitch: Number(known.supportInvoice ?? 0) } : choice;
    });
  };

  initSelfDeliveryInfo = async (): Promise<void> => {
    const storeIds = this.order.stores.map(({ supplier }) => supplier.storeId);
    if (!storeIds.length) return;
    const answer = await ask('POST /pickup/batchQueryState', { body: { storeIds } });
    if (succeeded(answer)) this.change({ deliveryStores: answer.context as Record<string, boolean> });
  };

  // What it costs

  /** Works the freight out anew, then what depends on it. The latest run wins. */
  protected reprice(): Promise<void> {
    const run = ++this.#pricing;
    this.#priced = this.#price(() => run === this.#pricing);
    return this.#priced;
  }
  async #price(isLatest: () => boolean): Promise<void> {
    const freights = await this.askFreight();
    if (!isLatest()) return;
    this.#isFreightKnown = freights !== undefined;
    if (freights) this.change({ freights });
    await this.priceRest(isLatest);
  }
  /** Nothing is ordered at another amount than the one that the buyer saw when he pressed the button. */
  async #isPriceSettled(): Promise<boolean> {
    const seen = this.bigQuery(payableQL);
    await this.#priced;
    if (!this.#isFreightKnown) await this.reprice();
    const isSettled = this.#isFreightKnown && this.bigQuery(payableQL) === seen;
    if (!isSettled) tip(this.#isFreightKnown ? '订单金额有变化，请确认后再提交' : '运费获取失败，请稍后再试');
    return isSettled;
  }

  // What the buyer chooses for a store

  #eachChoice(change: (choice: OrderConfirmItem) => OrderConfirmItem): void {
    this.change({ orderConfirm: this.order.orderConfirm.map(change) });
    this.#keepSoon();
  }
  protected choose(storeId: Id, change: (choice: OrderConfirmItem) => Partial<OrderConfirmItem>): void {
    this.#eachChoice((choice) => (isSame(choice.storeId, storeId) ? { ...choice, ...change(choice) } : choice));
  }
  saveBuyerRemark = ({ remark, storeId }: { remark: string; storeId: Id }): void =>
    this.choose(storeId, () => ({ buyerRemark: remark }));

  // How it reaches him

  setDeliveryStoreId = (storeId: Id): void => this.change({ deliveryStoreId: storeId });

  /** Of an order of one store: 0 express, or the store's id. */
  setDeliveryType = (value: Id): Promise<void> => {
    const [first] = this.order.stores;
    return first ? this.#deliver(first.supplier.storeId, value, value) : Promise.resolve();
  };
  /** Of one store among several: 0 express, 1 picked up. */
  setStoreDelivery = (storeId: Id, value: 0 | 1): Promise<void> => this.#deliver(storeId, value, storeId);

  async #deliver(storeId: Id, value: Id, deliveryStoreId: Id): Promise<void> {
    const find = () => this.order.stores.find(({ supplier }) => isSame(supplier.storeId, storeId));
    const renew = (more: Partial<StoreBlock>) =>
      this.change({
        stores: this.order.stores.map((one) => (isSame(one.supplier.storeId, storeId) ? { ...one, ...more } : one)),
      });
    this.change({ deliveryStoreId });
    renew({ deliveryStoreId: value });
    const store = find();
    if (store && isPickedUp(store)) {
      const deliveryAddress = await this.#pickupPoint(store);
      // The buyer may have gone back to express meanwhile.
      if (find()?.deliveryStoreId !== value) return;
      renew({ deliveryAddress, address: store.address ?? (this.order.defaultAddr as DeliveryAddressVO) });
    }
    await this.saveSessionStorage();
    await this.reprice();
  }

  /** The point that the buyer chose for the store the last time, if it is still there; else the nearest. */
  async #pickupPoint({ supplier: { storeId }, deliveryAddress }: StoreBlock) {
    const { latitude, longitude } = this.order.defaultAddr;
    const places = await storage.getJson<Record<string, StoreBlock['deliveryAddress']>>(cache.SELF_DELIVERY_PLACE);
    const wanted = places?.[String(storeId)] ?? deliveryAddress;
    const body = { storeId, enableStatus: 1, receivingLatitude: latitude, receivingLongitude: longitude } as const;
    const answer = await ask('POST /pickup/list', { body });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return deliveryAddress;
    }
    const points = answer.context.pickupSettingVOList ?? [];
    return points.find(({ id }) => isSame(id, wanted?.id)) ?? points[0];
  }

  /** Whether the buyer has to complete the address first, or nobody can say; he is told so. */
  isTrueAddress = async (): Promise<boolean> => {
    const lacks = await isIncomplete(this.order.defaultAddr);
    if (lacks) Alert({ text: '请完善收货地址', fnText: '立即完善', fn: () => void this.chooseAddress() });
    return lacks !== false;
  };

  _verifyPurchaseAddress = async (): Promise<void> => {
    const { provinceId, deliveryAddressId } = this.order.defaultAddr;
    if (!provinceId || !deliveryAddressId) return;
    const answer = await ask('POST /trade/verifyPurchase', { body: { addressId: deliveryAddressId } });
    if (answer.code !== OUT_OF_REACH || !this.isInFront) return;
    Confirm({
      title: '提醒',
      text: answer.message,
      okText: '更改收货地址',
      okFn: () => void this.chooseAddress(),
      cancelText: '返回购物车',
      cancelFn: openCart,
    });
  };

  chooseAddress = async (): Promise<void> => {
    const hasAddress = Boolean(this.order.defaultAddr.deliveryAddressId);
    const [another, first] = this.addressScreens;
    await this.saveSessionStorage(hasAddress ? another : first);
    msg.emit('router: goToNext', { routeName: hasAddress ? 'UserReceiveAddress' : 'UserAddressEditShop' });
  };

  // Side screens

  /** Keeps everything on the device before a side screen opens, which reads and changes it there. */
  saveSessionStorage = async (comeFrom: SideScreen | '' = ''): Promise<void> => {
    clearTimeout(this.#timer);
    // What the last side screen has changed is taken over first.
    if (this.order.loading) await this.#loaded;
    this.#comeFrom = comeFrom || this.#comeFrom;
    const { orderConfirm, defaultAddr, deliveryStoreId, stores, couponPageInfo, payType, purchase, ...points } =
      this.order;
    const kept = { defaultAddr, orderConfirm, deliveryStoreId, comeFrom: this.#comeFrom, stores };
    await Promise.all([
      storage.setJson(cache.ORDER_CONFIRM_INVOICE, orderConfirm),
      storage.setJson(cache.ORDER_CONFIRM, kept),
      storage.setJson(cache.ORDER_CONFIRM_DELIVERYSTOREID, deliveryStoreId),
      couponPageInfo && storage.setJson(cache.ORDER_CONFIRM_COUPON, couponPageInfo),
      storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType, openGroupon: purchase.openGroupon }),
      storage.setJson(cache.ORDER_POINT, { usePoint: points.usePoint, integralInput: points.integralInput }),
    ]);
  };
  /** So that a browser's reload, or another way out of the screen, loses nothing. */
  #keepSoon(): void {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      if (this.isInFront && !this.order.loading) void this.saveSessionStorage();
    }, QUIET);
  }

  // The order

  submit = async (forceCommit = false, buriedPointParams: RouteParams['OrderConfirm']['buriedPointParams'] = {}) => {
    const lack = whatIsMissing(this.order);
    if (lack) return tip(lack);
    if (this.order.isSubmitLoading) return;
    this.change({ isSubmitLoading: true });
    try {
      if (!(await this.#isPriceSettled())) return;
      if (this.order.defaultAddr.deliveryAddressId && (await this.isTrueAddress())) return;
      const body = { ...commitRequest(this.order, forceCommit), buriedPointParams };
      const goods = goodsOf(this.order.stores);
      await submitOnce({
        what: ['order', ...goods],
        send: () => this.commit(body),
        lookUp: () => ask('POST /trade/pageOptimize', { body: { pageNum: 0, pageSize: 20 } }),
        find: ({ content = [] }, since) => ordersOf(goods, content, since),
        place: '订单',
        route: { routeName: 'OrderList' },
        done: (trades) => this.#pay(trades),
        refused: (answer) => this.#refused(answer, () => this.submit(true, buriedPointParams)),
      });
    } finally {
      this.change({ isSubmitLoading: false });
    }
  };

  #refused(answer: ApiResponse, again: () => Promise<void>): void {
    if (answer.code === STALE) {
      return Confirm({
        title: '优惠失效提醒',
        text: answer.message,
        okText: '继续下单',
        okFn: () => void again(),
        cancelText: '返回修改',
        cancelFn: () => void this.commonInit(),
      });
    }
    if (answer.errorData?.length)
      return this.change({ deliveryPreventTipInfo: { visible: true, list: answer.errorData } });
    tipFailure(answer);
  }
  closeDeliveryPreventTipInfo = (): void => this.change({ deliveryPreventTipInfo: { visible: false, list: [] } });

  /** The order stands. Whatever is left to pay leads to the cashier. */
  async #pay(trades: readonly CommittedTrade[]): Promise<void> {
    const isOffline = Number(this.order.payType) === 1 && this.bigQuery(payableQL) > 0;
    clearTimeout(this.#timer);
    await forgetCheckout();
    msg.emit('purchaseNum:refresh');
    msg.emit('purchase:refresh');
    const [first] = trades;
    if (!first) return msg.emit('router: replace', { routeName: 'OrderList' });
    if (isOffline) return msg.emit('router: replace', { routeName: 'OrderResults', results: [...trades] });
    if (trades.some(({ price }) => Number(price) > 0))
      return msg.emit('router: replace', { routeName: 'PayOrder', trades: [...trades] });
    const answer = await ask('POST /pay/default', { body: { tradeIds: trades.map(({ tid }) => tid) } });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return msg.emit('router: replace', { routeName: 'OrderList' });
    }
    msg.emit('router: replace', {
      routeName: 'PaySuccess',
      tid: first.tid,
      parentTid: first.parentTid,
      payType: 'online',
    });
  }
}

/** What is no longer as it was. */
const changes = <T extends object>(before: T | undefined, now: T | undefined): Partial<T> =>
  Object.fromEntries(
    Object.entries(before && now ? now : {}).filter(([key, value]) => value !== before?.[key as keyof T]),
  ) as Partial<T>;

/** A store of the purchase with the way in which the buyer wanted to have it. */
function withDelivery(store: StoreBlock, kept: readonly StoreBlock[] = []): StoreBlock {
  const known = kept.find(({ supplier }) => isSame(supplier.storeId, store.supplier.storeId));
  const { deliveryStoreId, deliveryAddress, address } = known ?? {};
  return { ...store, deliveryStoreId, deliveryAddress, address };
}

/** The address of the store's invoice, if it has one of its own, with the text that is written on the letter. */
async function withInvoiceAddress(choice: OrderConfirmItem): Promise<OrderConfirmItem> {
  const { sperator, defaultInvoiceAddr: address } = choice;
  if (!sperator || !address.deliveryAddressId) return choice;
  const addressDetail = await fullAddress(address);
  return { ...choice, defaultInvoiceAddr: { ...address, addressDetail } as ConfirmAddress };
}
