import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { ask } from '~/api/ask';
import type { FreightVO, FudianActivityCustomerVO, PurchaseSnapshot } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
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
import { type FoundAddress, findAddress } from './address';
import { askDeposit } from './deposit';
import { priceFreight } from './freight';
import { sharesGoods, withDelivery, withInvoiceAddress } from './kept';
import { needsOf } from './needs';
import { isSame, keepOffered, type Offers } from './offered';
import { isOutOfReach, tellOutOfReach } from './outOfReach';
import { pickupPoints } from './pickup';
import { priceOrder } from './pricing';
import type { Question } from './questions';
import { CheckoutActor, type CheckoutState } from './state';
import { goodsOf } from './submit';

/** What is typed is kept on the device when the buyer has been quiet for so long. */
const QUIET = 300;
const GONE = '订单信息已失效，请重新下单';

const ofStore = <Row extends { storeId: Id }>(rows: readonly Row[] | undefined, storeId: Id) =>
  rows?.find((row) => isSame(row.storeId, storeId));

/** Names the side screen that was opened. Side screens read it from the device. */
type SideScreen =
  | 'address'
  | 'firstAddress'
  | 'flashSaleAddress'
  | 'firstFlashSaleAddress'
  | 'payment'
  | 'invoice'
  | 'coupon'
  | 'sku-list';

/** What a load has brought, and the order as it stood when it began. */
interface Found<More extends object> {
  purchase: Partial<PurchaseSnapshot>;
  /** Absent when no answer came. */
  ways: readonly PayWay[] | undefined;
  address: FoundAddress;
  more: Partial<More>;
  onDevice: KeptCheckout;
  before: CheckoutState & More;
}

/**
 * Brings an order that is to be confirmed, works out what it costs, and keeps what the buyer has chosen while he is on a side
 * screen. Each way of buying that has a confirmation of its own says where the purchase comes from and what else lowers its
 * price; `More` is what it keeps besides.
 */
export abstract class CheckoutLoader<More extends object = object> extends Store<CheckoutState & More> {
  readonly #loads = new Runs();
  #loaded: Promise<void> = Promise.resolve();
  readonly #pricings = new Runs();
  /** Questions that got no answer. */
  readonly #unanswered = new Set<Question>();
  /** Choices that are no longer offered, until the buyer has been told. */
  #gone: string[] = [];
  /** The side screen opened last. */
  #comeFrom = '';
  /** The last address of which the buyer was told that some goods are not sent there. */
  #outOfReach: Id = '';
  /** `checkoutsOpened()` when this purchase was loaded first. */
  #opening = 0;
  /** Another screen was open since the device was read, and may have changed what lies there. */
  #wasCovered = false;
  #timer: ReturnType<typeof setTimeout> | undefined;
  /** Something was chosen or typed that the device doesn't hold yet. */
  #isUnkept = false;
  protected isInFront = true;
  /** Ends when the address stands on the screen as it is written on the parcel. */
  protected addressed: Promise<void> = Promise.resolve();
  /** What side screens are told when an address is chosen, and when the first one is written. */
  protected readonly addressScreens: readonly [SideScreen, SideScreen] = ['address', 'firstAddress'];
  /** Ways to pay while the mall hasn't said which it offers. */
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

  // What each way of buying says for itself

  /** The purchase as the server holds it; nothing when there is none to ask for. */
  protected abstract askPurchase(): Promise<ApiResponse<Partial<PurchaseSnapshot>> | undefined>;
  /** How it can be paid, the usual way first. */
  protected abstract askPayWays(): Promise<readonly PayWay[] | undefined>;
  /** Whether an order of these goods stands, whose buyer then goes on to pay it: only the answer was lost. */
  protected abstract findPlaced(goods: string[]): Promise<boolean>;
  /** Called when there is no purchase, and no order of it. The screen shows the reason; a subclass can offer a way on. */
  protected tellNoPurchase(_refusal: ApiResponse): void {}
  /** Whatever else the screen needs and can ask for without the purchase. Asked at the same time. */
  protected async askMore(): Promise<Partial<More>> {
    return {};
  }
  protected askFreight(order: CheckoutState & More): Promise<readonly FreightVO[] | undefined> {
    return priceFreight(order);
  }
  /** Applies coupons and points, which depend on the freight. Gives the values that change. */
  protected async reduce(_order: CheckoutState & More): Promise<Partial<CheckoutState & More>> {
    return {};
  }
  /** Welfare-point cards that could pay. They depend on the goods alone, so they are asked for at once. */
  protected async askCards(_order: CheckoutState & More): Promise<readonly FudianActivityCustomerVO[] | undefined> {
    return [];
  }
  /** Has cards pay a part of what is left after that. Only the latest run may keep anything on the device. */
  protected async payByCards(
    _order: CheckoutState & More,
    _offered: readonly FudianActivityCustomerVO[] | undefined,
    _isLatest: () => boolean,
  ): Promise<Partial<CheckoutState & More>> {
    return {};
  }

  /** Notes whether a question was answered: no answer doesn't mean "none". It is asked again before the order is placed. */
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
  /** Another screen covers this one, and may change what is kept on the device. */
  #leave = (): void => {
    this.isInFront = false;
    this.#wasCovered = true;
    clearTimeout(this.#timer);
    // In a microtask, so that it doesn't count as work of the screen that comes in front (`core/errand.ts`).
    queueMicrotask(() => {
      if (this.#isUnkept && this.#opening === checkoutsOpened()) void this.#keep();
    });
  };

  /** An order that is on show stays there when a load fails. Before it is placed everything is loaded again. */
  get #isShown(): boolean {
    const { stores, unreachable, failure } = this.order;
    return stores.length > 0 && !unreachable && !failure;
  }

  /** Loads everything anew, with what is kept on the device. */
  commonInit = async (): Promise<void> => {
    this.#gone = [];
    this.change({ loading: true });
    const failure = await this.loadAgain();
    if (failure && !this.#isShown) this.change({ unreachable: failure, failure: '' });
    // The order on show stays, priced for what the side screens have changed.
    else if (failure && this.isInFront) await this.reprice();
    this.#tellGone();
  };
  /** Loads without telling the buyer anything. Gives the answer when the purchase could not be had. */
  protected async loadAgain(): Promise<ApiResponse | undefined> {
    const loading = this.#loadAll(this.#loads.begin());
    this.#loaded = loading.then(() => undefined);
    return loading;
  }
  async #loadAll(isLate: IsLate): Promise<ApiResponse | undefined> {
    const onDevice = await this.#takeUp();
    const before = this.order;
    const [answer, ways, address, more] = await Promise.all([
      this.askPurchase(),
      this.askPayWays(),
      findAddress(onDevice.defaultAddr),
      this.askMore(),
    ]);
    if (!answer || isLate()) return undefined;
    if (!succeeded(answer)) return this.#refuse(answer, address, onDevice, isLate);
    await this.#put({ purchase: answer.context, ways, address, more, onDevice, before }, isLate);
    return undefined;
  }

  /**
   * There is no purchase. An order on show stays there, and its answer is given. Otherwise the screen says why there is
   * nothing to order, unless the order has been placed already.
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

  /** Puts a purchase on the screen, with what the buyer has chosen for it and what it costs. */
  async #put({ purchase, ways, address, more, onDevice, before }: Found<More>, isLate: IsLate): Promise<void> {
    const goods = storesIn(purchase);
    const kept = await this.#choicesFor(goods, onDevice);
    const found = kept === onDevice ? address : await findAddress(kept.defaultAddr);
    const orderConfirm = await Promise.all(
      goods.map((store) =>
        withInvoiceAddress(ofStore(kept.orderConfirm, store.supplier.storeId) ?? startChoices(store)),
      ),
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
      // What the buyer has changed since the loading began is newer than what lay on the device.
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

  /** The offered ways to pay, and the one that was chosen, as long as it is offered. */
  #payWaysFor(
    { openGroupon, isBookingSaleGoods }: Partial<PurchaseSnapshot>,
    offered: readonly PayWay[] | undefined,
    chosen: KeptCheckout['payType'] = -1,
  ): Pick<CheckoutState, 'payOptions' | 'payType'> {
    // Groups and deposit sales can't wait for a transfer.
    const ways = openGroupon != null || isBookingSaleGoods ? [ONLINE] : offered;
    const { kept, gone } = keepOffered({ payType: chosen }, { payWays: this.noted('payWays', ways) });
    this.loses(...gone);
    const payOptions = ways ?? payWays.filter((way) => this.usualPayWays.includes(way) || isSame(way.id, chosen));
    const way = payOptions.find(({ id }) => isSame(id, kept.payType)) ?? payOptions[0];
    return { payOptions, payType: Number(way?.id ?? -1) };
  }

  /** Asks what the stores offer and what the order costs. */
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
    // A change that the buyer has made meanwhile is priced by itself.
    const prices = !isOldPrice() && priced;
    this.change({ ...prices, deposit, unanswered: [...this.#unanswered], loading: false });
    this.keepSoon();
    void this._verifyPurchaseAddress();
  }

  #takeAddress({ address, addresses, gone, text }: FoundAddress): void {
    // Only the chosen address is needed. The list may be missing.
    this.noted('address', addresses ?? address.deliveryAddressId);
    this.loses(...gone);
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
   * Reads the choices on the device. Those that a side screen has changed are shown before the mall is asked anything, so
   * that they count whatever it answers. If no other screen was open, the choices on this one are newer, and are given.
   */
  async #takeUp(): Promise<KeptCheckout> {
    const onDevice = await readCheckout();
    const { order } = this;
    if (this.#opening !== checkoutsOpened() || !sharesGoods(onDevice.stores, order.stores)) return onDevice;
    if (!this.#wasCovered) return this.#choices();
    this.#wasCovered = false;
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
   * The buyer's choices for these goods. All checkouts keep their choices under the same keys: where another one's lie there
   * by now, the choices on this screen count. Of choices for other goods only the address is taken over.
   */
  async #choicesFor(goods: readonly StoreBlock[], onDevice: KeptCheckout): Promise<KeptCheckout> {
    const { stores, giftCards, cashCards, defaultAddr } = this.order;
    const isOpenedAnew = !stores.length || this.#opening !== checkoutsOpened();
    this.#opening = checkoutsOpened();
    // `openCheckout` has cleared the device. Where goods were only added, the choices on the screen still hold.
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
      // As long as the cards were not known, the buyer can't have chosen among them.
      areCashCardsChosen: this.order.isPriced && !this.#unanswered.has('cards'),
    });
    return choices;
  }

  /** What the stores offer, and whether goods can be sent to the address. */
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
  /** The choices that are no longer offered, in words for the buyer. They are told once. */
  protected takeGone(): string | undefined {
    const gone = [...new Set(this.#gone)];
    this.#gone = [];
    return gone.length ? `${gone.join('，')}，请确认后再提交` : undefined;
  }

  #tellGone(): void {
    const gone = this.takeGone();
    if (gone) tip(gone);
  }

  // What it costs

  /** Works out anew what the order costs, and changes the screen once. */
  protected async reprice(): Promise<void> {
    const priced = await this.#price();
    if (!priced) return;
    this.change({ ...priced, unanswered: [...this.#unanswered] });
    // A load in progress tells it at its end.
    if (!this.order.loading && !this.order.isSubmitLoading) this.#tellGone();
  }
  /** What the order costs now. Gives nothing when a later pricing has begun meanwhile. */
  #price(): Promise<Partial<CheckoutState & More> | undefined> {
    const isLate = this.#pricings.begin();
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
    // While an order is being placed the mall checks its address itself.
    if (!provinceId || !deliveryAddressId || !address || isSubmitLoading) return;
    // The mall checks all goods, also those that are picked up. With some of them picked up the buyer is told only once.
    if (person && this.#outOfReach === deliveryAddressId) return;
    const answer = await ask('POST /trade/verifyPurchase', { body: { addressId: deliveryAddressId } });
    if (!isOutOfReach(answer) || !this.isInFront) return;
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

  /** Keeps everything on the device before a side screen opens, which reads and changes it there. */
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
  /** Keeps the choices once the buyer pauses, so that a browser's reload loses nothing. */
  protected keepSoon(): void {
    this.#isUnkept = true;
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      if (this.isInFront && !this.order.loading) void this.saveSessionStorage();
    }, QUIET);
  }
  /** Forgets the choices: the order has been placed. */
  protected forget(): Promise<void> {
    this.#isUnkept = false;
    clearTimeout(this.#timer);
    return forgetCheckout();
  }
}

/** Choices for the whole order that are made on the checkout itself. */
const ofOrder = ({ deliveryStoreId, usePoint, integralInput }: CheckoutState) => ({
  deliveryStoreId,
  usePoint,
  integralInput,
});

/** The fields that have changed since. */
const changes = <T extends object>(before: T | undefined, now: T | undefined): Partial<T> =>
  Object.fromEntries(
    Object.entries(before && now ? now : {}).filter(([key, value]) => value !== before?.[key as keyof T]),
  ) as Partial<T>;
