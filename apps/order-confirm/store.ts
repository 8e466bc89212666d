import { ask } from '../../api/ask';
import type { CommittedTrade, TradeMarketing } from '../../api/records/checkout';
import type { Id } from '../../api/records/common';
import type { DeliveryAddressVO } from '../../api/records/customers';
import { msg, tip } from '../../core/msg';
import { type ApiResponse, isAnswered, succeeded, tipFailure } from '../../core/request/answer';
import { Submission } from '../../core/request/submission';
import type { RouteParams } from '../../core/routes';
import { Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { isIncomplete } from '../../tykit/biz/address/incomplete';
import { fullAddress } from '../../tykit/biz/address/text';
import type { ConfirmSplitInfo } from '../../tykit/biz/checkout/cardSplit';
import { forgetCheckout, type OrderConfirmCache } from '../../tykit/biz/checkout/carryOver';
import { type OrderConfirmItem, type StoreBlock, startChoices } from '../../tykit/biz/checkout/choices';
import type { CouponPageInfo } from '../../tykit/biz/checkout/couponChoice';
import { OFFLINE, ONLINE } from '../../tykit/biz/checkout/payWays';
import { Alert, Confirm } from '../../tykit/modal/alerts';
import { payByCards, priceCoupons, priceFreight } from './pricing';
import {
  type ConfirmAddress,
  type GiftChoice,
  OrderConfirmActor,
  type OrderConfirmState,
  OrderMaxPointQL,
  payableQL,
  storeFreightsOf,
  tradeParamsOf,
} from './state';
import { askAboutLastAttempt, commitRequest, whatIsMissing } from './submit';

/** Where buying at once has left the address that was on its page. */
const BUY_NOW_ADDRESS = 'confirmAddr';
/** A choice is kept on the device when the buyer has been quiet for so long. */
const QUIET = 300;
const GONE = '订单信息已失效，请重新下单';
/** A promotion no longer holds; the buyer may order all the same. */
const STALE = 'K999999';
/** The address does not fit the goods. */
const OUT_OF_REACH = 'K050053';

const isSame = (a: Id | undefined, b: Id | undefined) => a !== undefined && String(a) === String(b);
const ofStore = <Row extends { storeId: Id }>(rows: readonly Row[] | undefined, storeId: Id) =>
  rows?.find((row) => isSame(row.storeId, storeId));

type SideScreen = 'address' | 'payment' | 'invoice' | 'coupon' | 'sku-list' | 'firstAddress';

export class OrderConfirmStore extends Store<OrderConfirmState> {
  readonly #submission = new Submission<ApiResponse<CommittedTrade[]>>();
  #load = 0;
  #pricing = 0;
  /** The side screen opened last. */
  #comeFrom = '';
  #isInFront = true;
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** The buyer has seen which welfare-point cards pay: from then on the choice is his. */
  #hasChosenCards = false;

  override bindActor() {
    return [new OrderConfirmActor()];
  }

  /** The screen is in front: for the first time, or again with what its side screens have changed. */
  confirmInit = async (buyType?: string): Promise<void> => {
    this.#isInFront = true;
    if (buyType) this.set({ buyType });
    await Promise.all([this.commonInit(), this.getPayOptions()]);
  };
  /** Another screen covers it. From here on what is kept on the device is that one's. */
  leave = (): void => {
    this.#isInFront = false;
    clearTimeout(this.#timer);
  };

  commonInit = async (): Promise<void> => {
    const run = ++this.#load;
    const answer = await ask('GET /optimization/trade/purchase');
    if (run !== this.#load) return;
    if (!succeeded(answer)) {
      const isUnreachable = !isAnswered(answer);
      return this.set({ loading: false, isUnreachable, failure: isUnreachable ? '' : (answer.message ?? GONE) });
    }
    const { tradeConfirmItems = [], ...purchase } = answer.context;
    const kept = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
    const coupons = await storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON);
    const defaultAddr = await this.#address(kept, Boolean(purchase.isVirtualGoods));
    if (run !== this.#load) return;
    this.#comeFrom = kept?.comeFrom ?? '';
    this.set({
      purchase,
      defaultAddr,
      isUnreachable: false,
      failure: tradeConfirmItems.length ? '' : GONE,
      totalCommission: purchase.totalCommission ?? 0,
      stores: tradeConfirmItems.map((store) => withDelivery(store, kept?.stores)),
      orderConfirm: tradeConfirmItems.map(
        (store) => ofStore(kept?.orderConfirm, store.supplier.storeId) ?? startChoices(store),
      ),
      deliveryStoreId: kept?.deliveryStoreId ?? 0,
      couponPageInfo: coupons,
    });
    await this.#restorePayment();
    await Promise.all([this.#loadSettings(), this.initSelfDeliveryInfo(), this.#reprice()]);
    if (run !== this.#load) return;
    this.set({ loading: false });
    void this._verifyPurchaseAddress();
  };

  /** The address chosen in this checkout; else the one that the goods were bought for; else the buyer's default one. */
  async #address(kept: OrderConfirmCache | undefined, isVirtual: boolean): Promise<ConfirmAddress> {
    if (isVirtual) return {};
    const chosen = kept?.defaultAddr?.deliveryAddressId ? kept.defaultAddr : await this.#boughtFor();
    const address = chosen ?? (await ask('GET /customer/addressinfo')).context ?? {};
    return { ...address, addressDetail: await fullAddress(address) };
  }
  async #boughtFor(): Promise<DeliveryAddressVO | undefined> {
    const wanted = await storage.getJson<DeliveryAddressVO>(BUY_NOW_ADDRESS);
    if (!wanted) return undefined;
    await storage.remove(BUY_NOW_ADDRESS);
    const answer = await ask('GET /customer/addressList?req');
    return answer.context?.find(({ deliveryAddressId }) => isSame(deliveryAddressId, wanted.deliveryAddressId));
  }

  async #restorePayment(): Promise<void> {
    const paid = await storage.getJson<{ payType?: number | string }>(cache.ORDER_CONFIRM_PAYTYPE);
    const points = await storage.getJson<{ usePoint?: number; integralInput?: string }>(cache.ORDER_POINT);
    this.set({ usePoint: points?.usePoint ?? 0, integralInput: points?.integralInput ?? '' });
    this.payType(Number(paid?.payType ?? -1));
  }
  /** The order's pay way, the same for every store. One that is not offered becomes the first that is. */
  payType = (payId: number | string): void => {
    const { payOptions, orderConfirm } = this.state().toObject();
    const payType = [ONLINE, OFFLINE].some(({ id }) => id === String(payId))
      ? Number(payId)
      : Number(payOptions[0]?.id);
    this.set({ payType, orderConfirm: orderConfirm.map((choice) => ({ ...choice, payType })) });
  };

  getPayOptions = async (): Promise<void> => {
    const answer = await ask('GET /sysconfig/paysetting/get-offline-pay-setting');
    const offlineStatus = succeeded(answer) ? Number(answer.context.status) : undefined;
    this.set({ offlineStatus, payOptions: offlineStatus === 1 ? [ONLINE, OFFLINE] : [ONLINE] });
  };

  async #loadSettings(): Promise<void> {
    const [config, points] = await Promise.all([
      ask('GET /pointsConfig/simplify'),
      ask('GET /customer/getPointsAvailable'),
      this.fetchInvoiceSwitch(),
    ]);
    if (succeeded(config)) this.set({ pointConfig: config.context });
    if (succeeded(points)) this.set({ totalPoint: points.context.pointsAvailable ?? 0 });
  }

  fetchInvoiceSwitch = async (): Promise<void> => {
    const companyInfoIds = this.state()
      .get('stores')
      .map(({ supplier }) => supplier.supplierId);
    const answer = await ask('POST /account/invoice/switch', { body: { companyInfoIds } });
    if (!succeeded(answer)) return;
    this.#eachChoice((choice) => {
      const known = answer.context.find(({ companyInfoId }) => isSame(companyInfoId, choice.supplierId));
      return known ? { ...choice, iSwitch: Number(known.supportInvoice ?? 0) } : choice;
    });
  };

  initSelfDeliveryInfo = async (): Promise<void> => {
    const storeIds = this.state()
      .get('stores')
      .map(({ supplier }) => supplier.storeId);
    if (!storeIds.length) return;
    const answer = await ask('POST /pickup/batchQueryState', { body: { storeIds } });
    if (succeeded(answer)) this.set({ deliveryStores: answer.context as Record<string, boolean> });
  };

  /** Works the freight out anew, then the coupons, then what cards pay. The latest run wins. */
  async #reprice(): Promise<void> {
    const run = ++this.#pricing;
    const freights = await priceFreight(this.state().toObject());
    if (run !== this.#pricing) return;
    if (freights) {
      this.set({ freights });
      await storage.setJson(cache.CHECKOUT_COUPONS_PARAMS, storeFreightsOf(freights));
    }
    const coupons = await priceCoupons(this.state().toObject());
    if (run !== this.#pricing) return;
    if (coupons) {
      this.set(coupons);
      await storage.setJson(cache.ORDER_CONFIRM_COUPON, coupons.couponPageInfo);
    }
    await this.calcSplitInfo(run);
  }

  calcSplitInfo = async (run = this.#pricing): Promise<void> => {
    const kept = await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO);
    const chosen = kept?.checkedCashCards?.map(({ activityCustomerId }) => activityCustomerId);
    const order = this.state().toObject();
    const { split, isStoppedByFreight, ...prices } = await payByCards(
      order,
      order.couponPageInfo,
      this.#hasChosenCards || chosen?.length ? (chosen ?? []) : undefined,
    );
    if (run !== this.#pricing) return;
    await storage.setJson(cache.CONFIRM_SPLIT_INFO, split);
    this.#hasChosenCards = true;
    this.set(prices);
    if (isStoppedByFreight) {
      Alert({
        title: '提示',
        text: '当前已选择专项福点，专项福点不可抵扣运费，如需继续下单请联系平台咨询',
        fnText: '我知道了',
      });
    }
  };

  // What the buyer chooses for a store

  #eachChoice(change: (choice: OrderConfirmItem) => OrderConfirmItem): void {
    this.set({ orderConfirm: this.state().get('orderConfirm').map(change) });
    this.#keepSoon();
  }
  #choose(storeId: Id, change: (choice: OrderConfirmItem) => Partial<OrderConfirmItem>): void {
    this.#eachChoice((choice) => (isSame(choice.storeId, storeId) ? { ...choice, ...change(choice) } : choice));
  }
  saveBuyerRemark = ({ remark, storeId }: { remark: string; storeId: Id }): void =>
    this.#choose(storeId, () => ({ buyerRemark: remark }));
  addImage = ({ image, storeId }: { image: { image: string; status: string }; storeId: Id }): void =>
    this.#choose(storeId, ({ enclosures }) => ({ enclosures: [...enclosures, image] }));
  /** A picture begins (1) or ends (-1) to be uploaded. */
  countUpload = (by: 1 | -1): void => this.set({ uploads: Math.max(0, this.state().get('uploads') + by) });
  removeImage = ({ index, storeId }: { index: number; storeId: Id }): void =>
    this.#choose(storeId, ({ enclosures }) => ({ enclosures: enclosures.toSpliced(index, 1) }));

  // How it reaches him

  setDeliveryStoreId = (storeId: Id): void => this.set({ deliveryStoreId: storeId });

  /** Of an order of one store: 0 express, or the store's id. */
  setDeliveryType = (value: Id): Promise<void> => {
    const [first] = this.state().get('stores');
    return first ? this.#deliver(first.supplier.storeId, value, value) : Promise.resolve();
  };
  /** Of one store among several: 0 express, 1 picked up. */
  setStoreDelivery = (storeId: Id, value: 0 | 1): Promise<void> => this.#deliver(storeId, value, storeId);

  async #deliver(storeId: Id, value: Id, deliveryStoreId: Id): Promise<void> {
    const { defaultAddr, stores } = this.state().toObject();
    const store = stores.find(({ supplier }) => isSame(supplier.storeId, storeId));
    if (!store) return;
    const isPickedUp = Boolean(value) && value !== '0';
    const point = isPickedUp ? await this.#pickupPoint(store) : store.deliveryAddress;
    const address = store.address ?? (isPickedUp ? (defaultAddr as DeliveryAddressVO) : undefined);
    this.set({
      deliveryStoreId,
      stores: this.state()
        .get('stores')
        .map((one) =>
          isSame(one.supplier.storeId, storeId)
            ? { ...one, deliveryStoreId: value, deliveryAddress: point, address }
            : one,
        ),
    });
    this.#keepSoon();
    await this.#reprice();
  }

  /** The point that the buyer chose for the store the last time, if it is still there; else the nearest. */
  async #pickupPoint({ supplier: { storeId }, deliveryAddress }: StoreBlock) {
    const { latitude, longitude } = this.state().get('defaultAddr');
    const places = await storage.getJson<Record<string, StoreBlock['deliveryAddress']>>(cache.SELF_DELIVERY_PLACE);
    const wanted = places?.[String(storeId)] ?? deliveryAddress;
    const body = { storeId, enableStatus: 1, receivingLatitude: latitude, receivingLongitude: longitude } as const;
    const answer = await ask('POST /pickup/list', { body });
    const points = answer.context?.pickupSettingVOList ?? [];
    return points.find(({ id }) => isSame(id, wanted?.id)) ?? points[0];
  }

  /** Whether the buyer has to complete the address first, or nobody can say; he is told so. */
  isTrueAddress = async (): Promise<boolean> => {
    const lacks = await isIncomplete(this.state().get('defaultAddr'));
    if (lacks) Alert({ text: '请完善收货地址', fnText: '立即完善', fn: () => void this.chooseAddress() });
    return lacks !== false;
  };

  _verifyPurchaseAddress = async (): Promise<void> => {
    const { provinceId, deliveryAddressId } = this.state().get('defaultAddr');
    if (!provinceId || !deliveryAddressId) return;
    const answer = await ask('POST /trade/verifyPurchase', { body: { addressId: deliveryAddressId } });
    if (answer.code !== OUT_OF_REACH || !this.#isInFront) return;
    Confirm({
      title: '提醒',
      text: answer.message,
      okText: '更改收货地址',
      okFn: () => void this.chooseAddress(),
      cancelText: '返回购物车',
      cancelFn: () => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' }),
    });
  };

  chooseAddress = async (): Promise<void> => {
    const hasAddress = Boolean(this.state().get('defaultAddr').deliveryAddressId);
    await this.saveSessionStorage(hasAddress ? 'address' : 'firstAddress');
    msg.emit('router: goToNext', { routeName: hasAddress ? 'UserReceiveAddress' : 'UserAddressEditShop' });
  };

  // What lowers the price

  openCoupons = async (routeName: 'UseCoupon' | 'UseFreightCoupon'): Promise<void> => {
    const { stores, orderConfirm, purchase, usePoint, freights } = this.state().toObject();
    await this.saveSessionStorage('coupon');
    await storage.setJson(cache.CHECKOUT_COUPONS_PARAMS, storeFreightsOf(freights));
    await storage.setJson(cache.CONFIRM_TRADE_PARAMS, tradeParamsOf(stores));
    msg.emit('router: goToNext', {
      routeName,
      totalPrice: purchase.goodsTotalPrice,
      point: usePoint,
      storeIds: orderConfirm.map(({ storeId }) => storeId).join(','),
    });
  };
  openCashCards = async (): Promise<void> => {
    await this.saveSessionStorage('payment');
    msg.emit('router: goToNext', { routeName: 'UseCashCard', place: 1 });
  };

  setUsePoint = async (input: string): Promise<void> => {
    const isNumber = /^\d*$/.test(input);
    if (!isNumber) Alert({ text: '请填写正确的积分' });
    const most = this.bigQuery(OrderMaxPointQL);
    const usePoint = isNumber ? Math.min(Number(input), most) : 0;
    this.set({ usePoint, integralInput: isNumber && Number(input) > most ? String(most) : input });
    this.#keepSoon();
    await storage.remove(cache.IS_SELECT_COUPONS);
    await this.#reprice();
  };

  /** Loads a promotion's gifts, those ticked that the order has already. */
  _getMarketingById = async ({ marketingId }: Pick<TradeMarketing, 'marketingId'>, storeId: Id): Promise<boolean> => {
    const answer = await ask('GET /gift/:marketingId/0', { marketingId });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return false;
    }
    const { levelList = [], giftList = [] } = answer.context;
    const store = this.state()
      .get('stores')
      .find(({ supplier }) => isSame(supplier.storeId, storeId));
    const taken = levelList
      .flatMap(({ fullGiftDetailList = [] }) => fullGiftDetailList)
      .filter((gift) =>
        store?.gifts?.some(
          (line) =>
            line.skuId === gift.productId &&
            line.marketingIds?.some((id) => isSame(id, gift.marketingId)) &&
            line.marketingLevelIds?.some((id) => isSame(id, gift.giftLevelId)),
        ),
      )
      .map(({ productId, productNum, ...gift }) => ({
        ...gift,
        goodsInfoId: productId,
        goodsNum: productNum,
        storeId: giftList.find(({ goodsInfoId }) => goodsInfoId === productId)?.storeId ?? undefined,
      }));
    this.set({ giftsList: answer.context, selectedMarketingGifts: taken, clickCurrentMarketingId: marketingId });
    return true;
  };
  changeGiftsMask = (giftsMaskVisible: boolean): void => this.set({ giftsMaskVisible });
  chooseGift = (selectedMarketingGifts: readonly GiftChoice[]): void => this.set({ selectedMarketingGifts });
  /** Takes the ticked gifts; everything else that was chosen stays. */
  chooseGiftConfirm = async (): Promise<void> => {
    const { selectedMarketingGifts: gifts, clickCurrentMarketingId, stores } = this.state().toObject();
    const marketingId = gifts[0]?.marketingId ?? clickCurrentMarketingId;
    const skuIds = stores.flatMap(({ tradeConfirmMarketingList = [] }) =>
      tradeConfirmMarketingList.filter((one) => isSame(one.marketingId, marketingId)).flatMap((one) => one.skuIds),
    );
    const answer = await ask('PUT /trade/full-gift/confirm', {
      body: {
        tradeItems: stores.flatMap(({ tradeItems, supplier: { storeId } }) =>
          tradeItems.filter(({ skuId }) => skuIds.includes(skuId)).map(({ skuId, num }) => ({ skuId, num, storeId })),
        ),
        tradeMarketingDTO: {
          marketingId,
          marketingLevelId: gifts.at(-1)?.giftLevelId,
          skuIds,
          giftSkuIds: gifts.map(({ goodsInfoId }) => goodsInfoId),
        },
        storeId: stores[0]?.supplier.storeId,
      },
    });
    if (!succeeded(answer)) tipFailure(answer);
    await this.saveSessionStorage();
    this.changeGiftsMask(false);
    await this.commonInit();
  };

  setFreightModal = (isFreightModalVisible: boolean): void => this.set({ isFreightModalVisible });
  closeDeliveryPreventTipInfo = (): void => this.set({ deliveryPreventTipInfo: { visible: false, list: [] } });

  // Side screens

  /** Whether the buyer has anything that an invoice can be made out to. */
  getInvoiceLength = async (): Promise<boolean> => {
    const { context } = await ask('GET /customer/invoice');
    const hasTitles = context?.customerInvoiceVOList?.length !== 0;
    if (!hasTitles) tip('请先至设置-财务-发票管理内添加发票抬头');
    return hasTitles;
  };

  /** Keeps everything on the device before a side screen opens, which reads and changes it there. */
  saveSessionStorage = async (comeFrom: SideScreen | '' = ''): Promise<void> => {
    clearTimeout(this.#timer);
    this.#comeFrom = comeFrom || this.#comeFrom;
    const { orderConfirm, defaultAddr, deliveryStoreId, stores, couponPageInfo, payType, purchase, ...points } =
      this.state().toObject();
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
      if (this.#isInFront && !this.state().get('loading')) void this.saveSessionStorage();
    }, QUIET);
  }

  // The order

  submit = async (forceCommit = false, buriedPointParams: RouteParams['OrderConfirm']['buriedPointParams'] = {}) => {
    const order = this.state().toObject();
    const lack = whatIsMissing(order);
    if (lack) return tip(lack);
    this.set({ isSubmitLoading: true });
    try {
      if (order.defaultAddr.deliveryAddressId && (await this.isTrueAddress())) return;
      const split = await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO);
      const body = { ...commitRequest(order, split?.checkedCashCards ?? [], forceCommit), buriedPointParams };
      const answer = await this.#submission.run({
        send: () => ask('POST /optimization/trade/commit', { body }),
        findOut: askAboutLastAttempt,
      });
      if (answer) await this.#submitted(answer, () => this.submit(true, buriedPointParams));
    } finally {
      this.set({ isSubmitLoading: false });
    }
  };

  async #submitted(answer: ApiResponse<CommittedTrade[]>, again: () => Promise<void>): Promise<void> {
    if (succeeded(answer)) return this.#pay(answer.context);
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
      return this.set({ deliveryPreventTipInfo: { visible: true, list: answer.errorData } });
    tipFailure(answer);
  }

  /** The order stands. Whatever is left to pay leads to the cashier. */
  async #pay(trades: readonly CommittedTrade[]): Promise<void> {
    const isOffline = Number(this.state().get('payType')) === 1 && this.bigQuery(payableQL) > 0;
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

/** A store of the purchase with the way in which the buyer wanted to have it. */
function withDelivery(store: StoreBlock, kept: readonly StoreBlock[] = []): StoreBlock {
  const known = kept.find(({ supplier }) => isSame(supplier.storeId, store.supplier.storeId));
  const { deliveryStoreId, deliveryAddress, address } = known ?? {};
  return { ...store, deliveryStoreId, deliveryAddress, address };
}
