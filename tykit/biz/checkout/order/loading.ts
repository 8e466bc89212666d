import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { ask } from '~/api/ask';
import type { FreightVO, FudianActivityCustomerVO, PurchaseSnapshot } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { InFront } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { type Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { keepSame } from '~/core/util/equal';
import { type IsLate, Runs } from '~/core/util/runs';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import { addressText } from '~/tykit/biz/address/text';
import { isVirtual } from '~/tykit/biz/orders/states';
import { onReturn } from '~/tykit/page/onReturn';
import { checkoutsOpened, forgetCheckout, type KeptCheckout, keepCheckout, readCheckout } from '../carryOver';
import { type StoreBlock, startChoices, storesIn } from '../choices';
import { isPickedUp } from '../delivery';
import { ONLINE, type PayWay, payWays } from '../payWays';
import { type FoundAddress, findAddress, takePricedFor } from './address';
import { askDeposit } from './deposit';
import { priceFreight } from './freight';
import { sharesGoods, withDelivery } from './kept';
import { needsOf } from './needs';
import { isSame, keepOffered, type Offers } from './offered';
import { isOutOfReach, tellOutOfReach } from './outOfReach';
import { pickupPoints } from './pickup';
import { priceOrder } from './pricing';
import type { Question } from './questions';
import { CheckoutActor, type CheckoutState } from './state';
import { goodsOf } from './submit';

/** Changes are stored on the device after a pause of so many milliseconds. */
const QUIET = 300;
const GONE = '订单信息已失效，请重新下单';

const ofStore = <Row extends { storeId: Id }>(rows: readonly Row[] | undefined, storeId: Id) =>
  rows?.find((row) => isSame(row.storeId, storeId));

/** The name of the side screen that was opened. Side screens read it from the device. */
type SideScreen =
  | 'address'
  | 'firstAddress'
  | 'flashSaleAddress'
  | 'firstFlashSaleAddress'
  | 'payment'
  | 'invoice'
  | 'coupon'
  | 'sku-list';

/** The results of a load, and the order as it was when the load began. */
interface Found<More extends object> {
  purchase: Partial<PurchaseSnapshot>;
  /** Absent when the request failed. */
  ways: readonly PayWay[] | undefined;
  address: FoundAddress;
  more: Partial<More>;
  onDevice: KeptCheckout;
  before: CheckoutState & More;
}

/**
 * Loads an order that is to be confirmed, calculates its price, and stores the buyer's choices while he is on a side
 * screen. Each way of buying with a checkout of its own has a subclass, which says where the purchase comes from and
 * what else reduces its price. `More` is the additional state of the subclass.
 */
export abstract class CheckoutLoader<More extends object = object> extends Store<CheckoutState & More> {
  readonly #loads = new Runs();
  #loaded: Promise<void> = Promise.resolve();
  readonly #pricings = new Runs();
  /** The ways to pay of the last answer. */
  #ways: readonly PayWay[] | undefined;
  /** Questions whose last request failed. */
  readonly #unanswered = new Set<Question>();
  /** Choices that are no longer offered, kept until the buyer has been told. */
  #gone: string[] = [];
  /** The side screen that was opened last. */
  #comeFrom = '';
  /** The last address for which the buyer was told that some goods can't be sent there. */
  #outOfReach: Id = '';
  /** The address for which the goods were priced, until a load has succeeded. */
  #pricedFor: DeliveryAddressVO | undefined;
  /** The value of `checkoutsOpened()` when this purchase was first loaded. */
  #opening = 0;
  /** Another screen was open since the stored choices were read, and may have changed them. */
  #wasCovered = false;
  /** Choices have changed since the price was calculated last. */
  #isPriceOld = false;
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** Some choices or typed texts are not stored on the device yet. */
  #isUnkept = false;
  protected isInFront = true;
  /** Resolves when the screen shows the full text of the address. */
  protected addressed: Promise<void> = Promise.resolve();
  /** The names of the side screens for choosing an address, and for creating the first one. */
  protected readonly addressScreens: readonly [SideScreen, SideScreen] = ['address', 'firstAddress'];
  /** The ways to pay that are shown while the mall's own are unknown. */
  protected readonly usualPayWays: readonly PayWay[] = [ONLINE];

  override bindActor(): Actor<object>[] {
    return [new CheckoutActor()];
  }
  protected get order(): CheckoutState & More {
    return this.state().toObject();
  }
  protected change(values: Partial<CheckoutState> | Partial<CheckoutState & More>): void {
    this.setNew(values as Partial<CheckoutState & More>);
  }

  // Defined by each way of buying

  /** Loads the purchase that the server holds. Returns nothing when there is none to request. */
  protected abstract askPurchase(): Promise<ApiResponse<Partial<PurchaseSnapshot>> | undefined>;
  /** Loads the ways to pay, the usual one first. */
  protected abstract askPayWays(): Promise<readonly PayWay[] | undefined>;
  /** Whether these goods have been ordered, and only the answer was lost. Then leads the buyer to the payment. */
  protected abstract findPlaced(goods: string[]): Promise<boolean>;
  /** Called when there is no purchase, and no order of it. The screen shows why; a subclass can offer a way on. */
  protected tellNoPurchase(_refusal: ApiResponse): void {}
  /** Loads further data that doesn't depend on the purchase. Runs at the same time as the other requests. */
  protected async askMore(): Promise<Partial<More>> {
    return {};
  }
  protected askFreight(order: CheckoutState & More): Promise<readonly FreightVO[] | undefined> {
    return priceFreight(order);
  }
  /** Applies coupons and points, which depend on the freight. Returns the changed values. */
  protected async reduce(_order: CheckoutState & More): Promise<Partial<CheckoutState & More>> {
    return {};
  }
  /** Loads the welfare-point cards that could pay. They depend on the goods alone, so the request is sent at once. */
  protected async askCards(_order: CheckoutState & More): Promise<readonly FudianActivityCustomerVO[] | undefined> {
    return [];
  }
  /** Lets cards pay a part of the amount after coupons and points. Only the latest run may store anything. */
  protected async payByCards(
    _order: CheckoutState & More,
    _offered: readonly FudianActivityCustomerVO[] | undefined,
    _isLatest: () => boolean,
  ): Promise<Partial<CheckoutState & More>> {
    return {};
  }

  /** Notes whether a question was answered. A failure doesn't mean "none", and is repeated before ordering. */
  protected noted<Found>(question: Question, found: Found | undefined): Found | undefined {
    if (found === undefined) this.#unanswered.add(question);
    else this.#unanswered.delete(question);
    return found;
  }
  /** Notes choices of the buyer that are no longer offered. */
  protected loses(...what: string[]): void {
    this.#gone.push(...what);
  }

  // Loading

  /** Runs when the screen comes to the front: at first, or again after side screens that may have changed choices. */
  confirmInit = (): Promise<void> => {
    this.isInFront = true;
    return this.commonInit();
  };
  /** Loads again whenever the buyer comes back from another screen. Returns the function that stops this. */
  follow(navigation: ContextType<typeof NavigationContext>): () => void {
    const { customerId } = session;
    const renew = (news: InFront) => {
      // For another customer the screen is restarted instead, without the choices of the first.
      news.isRenewed = !news.isAnother || session.customerId === customerId;
      if (news.isRenewed) void this.confirmInit();
    };
    const offs = [onReturn(navigation, renew), navigation?.addListener('blur', this.#leave)];
    return () => {
      for (const off of offs) off?.();
      this.#leave();
    };
  }
  /** Runs when another screen covers this one. That screen may change the stored choices. */
  #leave = (): void => {
    this.isInFront = false;
    this.#wasCovered = true;
    clearTimeout(this.#timer);
    // In a microtask, so that storing doesn't count as work of the screen that comes to the front (`core/errand.ts`).
    queueMicrotask(() => {
      if (this.#isUnkept && this.#opening === checkoutsOpened()) void this.#keep();
    });
  };

  /** Whether an order is displayed. It stays when a load fails, as everything is loaded again before it is placed. */
  get #isShown(): boolean {
    const { stores, unreachable, failure } = this.order;
    return stores.length > 0 && !unreachable && !failure;
  }

  /** Loads everything again, with the stored choices. */
  commonInit = async (): Promise<void> => {
    this.#gone = [];
    this.change({ loading: true });
    const failure = await this.loadAgain();
    if (failure && !this.#isShown) this.change({ unreachable: failure, failure: '' });
    // The displayed order stays. Its price is calculated again only if needed, as that may fail like the load.
    else if (failure && this.isInFront && (this.#isPriceOld || this.#unanswered.size)) await this.reprice();
    this.#tellGone();
  };
  /** Loads everything without telling the buyer anything. Returns the server's answer if there is no purchase. */
  protected async loadAgain(): Promise<ApiResponse | undefined> {
    const loading = this.#loadAll(this.#loads.begin());
    const loaded = loading.then(() => undefined);
    this.#loaded = loaded;
    const failure = await loading;
    // A return to the app has begun a newer load, whose results count.
    while (loaded !== this.#loaded && this.order.loading) await this.#loaded;
    return failure;
  }
  async #loadAll(isLate: IsLate): Promise<ApiResponse | undefined> {
    const onDevice = await this.#takeUp();
    const before = this.order;
    const [answer, ways, address, more] = await Promise.all([
      this.askPurchase(),
      this.askPayWays(),
      this.#findAddress(onDevice.defaultAddr),
      this.askMore(),
    ]);
    if (!answer || isLate()) return undefined;
    if (!succeeded(answer)) return this.#refuse(answer, address, onDevice, isLate);
    await this.#put({ purchase: answer.context, ways, address, more, onDevice, before }, isLate);
    return undefined;
  }

  /**
   * Called when the server returns no purchase. An order that is already displayed stays, and the answer is returned.
   * Otherwise the screen says why there is nothing to order, unless the order has already been placed.
   */
  async #refuse(
    answer: ApiResponse,
    address: FoundAddress,
    onDevice: KeptCheckout,
    isLate: IsLate,
  ): Promise<ApiResponse | undefined> {
    if (this.#isShown) this.#takeAddress(address);
    if (isRefused(answer)) {
      const { stores } = this.order;
      const isPlaced = await this.findPlaced(goodsOf(stores.length ? stores : (onDevice.stores ?? [])));
      if (isLate() || isPlaced) return undefined;
      if (!this.#isShown || this.order.isSubmitLoading) {
        this.tellNoPurchase(answer);
        this.change({ loading: false, unreachable: undefined, failure: answer.message ?? GONE });
        return undefined;
      }
    }
    this.change({ loading: false });
    return answer;
  }

  /** Displays a purchase, with the buyer's choices and the price. */
  async #put({ purchase, ways, address, more, onDevice, before }: Found<More>, isLate: IsLate): Promise<void> {
    const goods = storesIn(purchase);
    const kept = await this.#choicesFor(goods, onDevice);
    const found = kept === onDevice ? address : await this.#findAddress(kept.defaultAddr);
    const orderConfirm = goods.map(
      (store) => ofStore(kept.orderConfirm, store.supplier.storeId) ?? startChoices(store),
    );
    if (isLate()) return;
    this.#takeAddress(found);
    this.#comeFrom = kept.comeFrom ?? '';
    const { tradeConfirmItems: _, ...amounts } = purchase;
    this.change({
      ...(more as Partial<CheckoutState & More>),
      ...this.#payWaysFor(purchase, ways, kept.payType),
      purchase: { ...amounts, isVirtualGoods: isVirtual({ orderTag: purchase.orderTagVO }) },
      unreachable: undefined,
      failure: goods.length ? '' : GONE,
      // Changes that the buyer has made since the load began are newer than the stored choices.
      stores: goods.map((store) => ({
        ...withDelivery(store, kept.stores),
        ...changes(withDelivery(store, before.stores), withDelivery(store, this.order.stores)),
      })),
      orderConfirm: orderConfirm.map((choice) => ({
        ...choice,
        ...changes(ofStore(before.orderConfirm, choice.storeId), ofStore(this.order.orderConfirm, choice.storeId)),
      })),
      deliveryStoreId: kept.deliveryStoreId ?? 0,
      couponPageInfo: kept.couponPageInfo,
      usePoint: kept.usePoint ?? 0,
      integralInput: kept.integralInput ?? '',
      ...changes(ofOrder(before), ofOrder(this.order)),
    });
    await this.#complete(found.addresses, isLate);
  }

  /** The offered ways to pay, and the chosen one if it is still offered. */
  #payWaysFor(
    { openGroupon, isBookingSaleGoods }: Partial<PurchaseSnapshot>,
    offered: readonly PayWay[] | undefined,
    chosen: KeptCheckout['payType'] = -1,
  ): Pick<CheckoutState, 'payOptions' | 'payType'> {
    // Group purchases and deposit sales can't wait for a bank transfer.
    const ways = openGroupon != null || isBookingSaleGoods ? [ONLINE] : offered;
    const { kept, gone } = keepOffered({ payType: chosen }, { payWays: this.noted('payWays', ways) });
    this.loses(...gone);
    this.#ways = ways ?? this.#ways;
    const payOptions = this.#ways ?? payWays.filter((way) => this.usualPayWays.includes(way) || isSame(way.id, chosen));
    const way = payOptions.find(({ id }) => isSame(id, kept.payType)) ?? payOptions[0];
    return { payOptions, payType: Number(way?.id ?? -1) };
  }

  /** Loads the stores' offers and calculates the price. */
  async #complete(addresses: Offers['addresses'], isLate: IsLate): Promise<void> {
    const offers = this.#askOffers(addresses);
    // The freight depends on the way of delivery.
    if (needsOf(this.order).person) await offers;
    const pricing = this.#price();
    const isOldPrice = this.#pricings.join();
    const [priced, deposit] = await Promise.all([
      pricing,
      this.order.purchase.isBookingSaleGoods ? askDeposit(this.order.stores) : undefined,
      offers,
    ]);
    if (isLate()) return;
    // A change that the buyer has made in the meantime starts a calculation of its own.
    const prices = !isOldPrice() && priced;
    this.change({ ...prices, deposit, unanswered: [...this.#unanswered], loading: false });
    this.keepSoon();
    void this._verifyPurchaseAddress();
  }

  #findAddress(chosen: KeptCheckout['defaultAddr']): Promise<FoundAddress> {
    const priced = takePricedFor().then((pricedFor) => {
      this.#pricedFor = pricedFor ?? this.#pricedFor;
      return this.#pricedFor;
    });
    return findAddress(chosen, priced);
  }
  #takeAddress({ address, addresses, gone, text }: FoundAddress): void {
    // Only the chosen address is needed. The list may be missing.
    this.noted('address', addresses ?? address.deliveryAddressId);
    this.loses(...gone);
    this.#pricedFor = undefined;
    if (String(address.deliveryAddressId) !== String(this.order.defaultAddr.deliveryAddressId)) this.#isPriceOld = true;
    this.change({ defaultAddr: address });
    this.addressed = this.#address(text);
  }
  async #address(text: Promise<string>): Promise<void> {
    const { deliveryAddressId } = this.order.defaultAddr;
    const addressDetail = await text;
    const { defaultAddr } = this.order;
    if (isSame(defaultAddr.deliveryAddressId, deliveryAddressId))
      this.change({ defaultAddr: { ...defaultAddr, addressDetail } });
  }

  /**
   * Reads the stored choices. Changes by a side screen are displayed before any request, so that they hold whatever the
   * server answers. If no other screen was open, the choices on this screen are newer, and are returned.
   */
  async #takeUp(): Promise<KeptCheckout> {
    const onDevice = await readCheckout();
    const { order } = this;
    if (this.#opening !== checkoutsOpened() || !sharesGoods(onDevice.stores, order.stores)) return onDevice;
    if (!this.#wasCovered) return this.#choices();
    this.#wasCovered = false;
    this.#isPriceOld = true;
    const address = keepSame(order.defaultAddr, onDevice.defaultAddr ?? {});
    this.change({
      stores: order.stores.map((store) => withDelivery(store, onDevice.stores)),
      defaultAddr: address === order.defaultAddr ? address : { ...address, addressDetail: addressText(address) },
      orderConfirm: order.orderConfirm.map((choice) => ofStore(onDevice.orderConfirm, choice.storeId) ?? choice),
      payType: Number(onDevice.payType ?? order.payType),
      deliveryStoreId: onDevice.deliveryStoreId ?? 0,
      couponPageInfo: onDevice.couponPageInfo,
      usePoint: onDevice.usePoint ?? 0,
      integralInput: onDevice.integralInput ?? '',
    } as Partial<CheckoutState>);
    return onDevice;
  }

  /**
   * The buyer's choices for these goods. All checkouts store their choices under the same keys. If another checkout has
   * overwritten them, the choices on this screen count. From choices for other goods only the address is taken over.
   */
  async #choicesFor(goods: readonly StoreBlock[], onDevice: KeptCheckout): Promise<KeptCheckout> {
    const { stores, giftCards, cashCards, defaultAddr } = this.order;
    const isOpenedAnew = !stores.length || this.#opening !== checkoutsOpened();
    this.#opening = checkoutsOpened();
    // `openCheckout` has deleted the stored choices. If goods were only added, the choices on the screen still hold.
    if (isOpenedAnew && onDevice.comeFrom === undefined)
      return sharesGoods(stores, goods) ? { ...this.#choices(), couponPageInfo: undefined } : onDevice;
    if (stores.length && String(goodsOf(stores)) !== String(goodsOf(goods))) this.loses('订单商品有变化');
    if (sharesGoods(onDevice.stores, goods)) return onDevice;
    const wasChoosing = !stores.length || (this.addressScreens as readonly string[]).includes(this.#comeFrom);
    const address = { defaultAddr: wasChoosing ? onDevice.defaultAddr : defaultAddr };
    if (!sharesGoods(stores, goods)) {
      await forgetCheckout();
      return address;
    }
    await storage.remove(cache.IS_SELECT_COUPONS);
    const choices = { ...this.#choices(), ...address };
    await keepCheckout(choices);
    await storage.setJson(cache.CONFIRM_SPLIT_INFO, {
      checkedGiftCards: giftCards,
      checkedCashCards: cashCards,
      // While the cards were unknown, the buyer can't have chosen among them.
      areCashCardsChosen: this.order.isPriced && !this.#unanswered.has('cards'),
    });
    return choices;
  }

  /** Loads the stores' pick-up points and invoice settings, and checks whether the address is complete. */
  async #askOffers(addresses: Offers['addresses']): Promise<void> {
    const { stores, defaultAddr } = this.order;
    if (!stores.length) return;
    const pickedUp = stores.filter(isPickedUp);
    const [pickup, invoices, lacks, ...points] = await Promise.all([
      ask('POST /pickup/batchQueryState', { body: { storeIds: stores.map(({ supplier }) => supplier.storeId) } }),
      ask('POST /account/invoice/switch', {
        body: { companyInfoIds: stores.map(({ supplier }) => supplier.supplierId) },
      }),
      needsOf(this.order).address && defaultAddr.deliveryAddressId ? isIncomplete(defaultAddr) : false,
      ...pickedUp.map((store) => pickupPoints(store, defaultAddr)),
    ]);
    const offers: Offers = {
      addresses,
      pickup: this.noted('pickup', succeeded(pickup) ? pickup.context : undefined),
      invoices: this.noted('invoices', succeeded(invoices) ? invoices.context : undefined),
      points: Object.fromEntries(pickedUp.map(({ supplier }, at) => [String(supplier.storeId), points[at]])),
    };
    const { kept, gone } = keepOffered({ stores: this.order.stores, orderConfirm: this.order.orderConfirm }, offers);
    this.loses(...gone);
    this.change({
      ...kept,
      ...(offers.pickup && { deliveryStores: offers.pickup }),
      needComplete: lacks === true,
      unanswered: [...this.#unanswered],
    });
  }
  /** The message about choices that are no longer offered. It is returned only once. */
  protected takeGone(): string | undefined {
    const gone = [...new Set(this.#gone)];
    this.#gone = [];
    return gone.length ? `${gone.join('，')}，请确认后再提交` : undefined;
  }

  #tellGone(): void {
    const gone = this.takeGone();
    if (gone) tip(gone);
  }

  // Calculating the price

  /** Calculates the price again, and updates the screen once. */
  protected async reprice(): Promise<void> {
    const priced = await this.#price();
    if (!priced) return;
    this.change({ ...priced, unanswered: [...this.#unanswered] });
    // A load in progress tells the buyer itself when it ends.
    if (!this.order.loading && !this.order.isSubmitLoading) this.#tellGone();
  }
  /** Calculates the price. Returns nothing when a later calculation has begun in the meantime. */
  #price(): Promise<Partial<CheckoutState & More> | undefined> {
    const isLate = this.#pricings.begin();
    this.#isPriceOld = false;
    const cards = this.askCards(this.order);
    return priceOrder(
      this.order,
      {
        askFreight: async (order) => this.noted('freight', await this.askFreight(order)),
        reduce: (order) => this.reduce(order),
        payByCards: async (order) => this.payByCards(order, this.noted('cards', await cards), () => !isLate()),
      },
      isLate,
    );
  }

  // Side screens

  _verifyPurchaseAddress = async (): Promise<void> => {
    const { defaultAddr, isSubmitLoading } = this.order;
    const { provinceId, deliveryAddressId } = defaultAddr;
    const { address, person, stores } = needsOf(this.order);
    // While an order is being placed, the server checks the address itself.
    if (!provinceId || !deliveryAddressId || !address || isSubmitLoading) return;
    // The server also checks goods that are picked up. If there are any, the buyer is told only once for an address.
    if (person && this.#outOfReach === deliveryAddressId) return;
    const answer = await ask('POST /trade/verifyPurchase', { body: { addressId: deliveryAddressId } });
    if (!isOutOfReach(answer) || !this.isInFront) return;
    // The buyer may have chosen another address in the meantime.
    if (!isSame(this.order.defaultAddr.deliveryAddressId, deliveryAddressId)) return;
    this.#outOfReach = deliveryAddressId;
    tellOutOfReach(answer, {
      changeAddress: () => void this.chooseAddress(),
      canBeFetched: Object.values(stores).some(({ canBePickedUp }) => canBePickedUp),
    });
  };

  chooseAddress = async (): Promise<void> => {
    const hasAddress = Boolean(this.order.defaultAddr.deliveryAddressId);
    const [another, first] = this.addressScreens;
    await this.saveSessionStorage(hasAddress ? another : first);
    msg.emit('router: goToNext', { routeName: hasAddress ? 'UserReceiveAddress' : 'UserAddressEditShop' });
  };

  /** Stores all choices before a side screen opens, which reads and changes them on the device. */
  saveSessionStorage = async (comeFrom: SideScreen | '' = ''): Promise<void> => {
    clearTimeout(this.#timer);
    // The running load may still change the choices.
    if (this.order.loading) await this.#loaded;
    this.#comeFrom = comeFrom || this.#comeFrom;
    await this.#keep();
  };
  #keep(): Promise<void> {
    this.#isUnkept = false;
    return keepCheckout(this.#choices());
  }
  #choices(): KeptCheckout & { openGroupon?: boolean } {
    const { orderConfirm, defaultAddr, deliveryStoreId, stores, couponPageInfo, payType, purchase } = this.order;
    const { usePoint, integralInput } = this.order;
    return {
      defaultAddr,
      orderConfirm: [...orderConfirm],
      deliveryStoreId,
      comeFrom: this.#comeFrom,
      stores: [...stores],
      couponPageInfo,
      payType,
      openGroupon: purchase.openGroupon,
      usePoint,
      integralInput,
    };
  }
  /** Stores the choices after a pause, so that reloading the page in a browser loses nothing. */
  protected keepSoon(): void {
    this.#isUnkept = true;
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      if (this.isInFront && !this.order.loading) void this.saveSessionStorage();
    }, QUIET);
  }
  /** Deletes the stored choices after the order was placed, unless they belong to a checkout opened since. */
  protected async forget(): Promise<void> {
    this.#isUnkept = false;
    clearTimeout(this.#timer);
    if (this.#opening === checkoutsOpened()) await forgetCheckout();
  }
}

/** The choices for the whole order that are made on the checkout itself. */
const ofOrder = ({ deliveryStoreId, usePoint, integralInput }: CheckoutState) => ({
  deliveryStoreId,
  usePoint,
  integralInput,
});

/** The fields of `now` that differ from `before`. */
const changes = <T extends object>(before: T | undefined, now: T | undefined): Partial<T> =>
  Object.fromEntries(
    Object.entries(before && now ? now : {}).filter(([key, value]) => value !== before?.[key as keyof T]),
  ) as Partial<T>;
