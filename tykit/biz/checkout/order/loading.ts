import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { ask } from '~/api/ask';
import type { FreightVO, FudianActivityCustomerVO, PurchaseSnapshot } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { errand } from '~/core/errand';
import type { InFront } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, soon, succeeded } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import { session } from '~/core/session';
import { type Actor, Store } from '~/core/state/store';
import { keepSame } from '~/core/util/equal';
import { inTime } from '~/core/util/inTime';
import { type IsLate, Runs } from '~/core/util/runs';
import { isSameId } from '~/core/util/sameId';
import { isIncomplete } from '~/tykit/biz/address/incomplete';
import { addressText, fullAddress } from '~/tykit/biz/address/text';
import { isVirtual } from '~/tykit/biz/orders/states';
import { onReturn } from '~/tykit/page/onReturn';
import { forgetCheckout, type KeptCheckout, keepCheckout, readCheckout } from '../carryOver';
import { storesIn } from '../choices';
import { isPickedUp } from '../delivery';
import { ONLINE, type PayWay, payWays } from '../payWays';
import { findAddress, takePricedFor } from './address';
import { askDeposit } from './deposit';
import { priceFreight } from './freight';
import { choicesAfter, choicesOf, goodsOf, sharesGoods, withChoices } from './kept';
import { needsOf } from './needs';
import { keepOffered, type Offers } from './offered';
import { isOutOfReach, tellOutOfReach } from './outOfReach';
import { pickupPoints } from './pickup';
import { priceOrder } from './pricing';
import type { Question } from './questions';
import { CheckoutActor, type CheckoutState } from './state';

/** Notes whether a question was answered, and returns the answer: nothing if it is late. */
export type Noted = <Value>(question: Question, value: Value | undefined) => Value | undefined;

const GONE = '订单信息已失效，请重新下单';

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

/**
 * Loads an order that is to be confirmed, and calculates its price. Each way of buying with a checkout of its own has a
 * subclass, which says where the purchase comes from and what else reduces its price. `More` is the additional state of
 * the subclass.
 *
 * The buyer's choices have one place at a time. While this screen is in front it is the state, and the device gets a
 * copy of each change. While a side screen is in front it is that copy, which the checkout takes up at the return. So a
 * load only asks the server, and adds the answers to the choices as they are by then. `../README.md` shows its steps.
 */
export abstract class CheckoutLoader<More extends object = object> extends Store<CheckoutState & More> {
  /** The copy on the device. */
  #copy: KeptCheckout = {};
  /** Resolves when the state has the choices from that copy. */
  #takenUp: Promise<void> = Promise.resolve();
  /** Off while another screen is in front. */
  protected isInFront = false;
  /** Choices that came while another screen was in front, as when a photo's upload or the typing ended only then. */
  protected readonly atReturn: (() => unknown)[] = [];
  readonly #loads = new Runs();
  #loading: Promise<ApiResponse | undefined> = Promise.resolve(undefined);
  readonly #pricings = new Runs();
  /** Choices that are no longer offered, kept until the buyer has been told. */
  #gone: string[] = [];
  /** The last address for which the buyer was told that some goods can't be sent there. */
  #outOfReach: Id = '';
  /** The names of the side screens for choosing an address, and for creating the first one. */
  protected readonly addressScreens: readonly [SideScreen, SideScreen] = ['address', 'firstAddress'];
  /** The ways to pay that are shown while the mall's own are unknown. */
  protected readonly usualPayWays: readonly PayWay[] = [ONLINE];

  constructor() {
    super();
    this.watch(this.#keep);
  }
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
  /** Loads the points that the buyer could pay with. Runs at the same time as the other requests. */
  protected async askPoints(): Promise<Partial<More> | undefined> {
    return {};
  }
  protected askFreight(order: CheckoutState & More): Promise<readonly FreightVO[] | undefined> {
    return priceFreight(order);
  }
  /** Applies coupons and points, which depend on the freight. Returns the changed values. */
  protected async reduce(_order: CheckoutState & More, _noted: Noted): Promise<Partial<CheckoutState & More>> {
    return {};
  }
  /** Loads the welfare-point cards that could pay. They depend on the goods alone, so the request is sent at once. */
  protected async askCards(_order: CheckoutState & More): Promise<readonly FudianActivityCustomerVO[] | undefined> {
    return [];
  }
  /** Lets cards pay a part of the amount after coupons and points. */
  protected payByCards(
    _order: CheckoutState & More,
    _offered: readonly FudianActivityCustomerVO[] | undefined,
  ): Partial<CheckoutState & More> {
    return {};
  }

  /** Notes whether a question was answered. A failure doesn't mean "none", and is repeated before ordering. */
  #noted<Value>(question: Question, value: Value | undefined): Value | undefined {
    const { unanswered } = this.order;
    const others = unanswered.filter((one) => one !== question);
    this.change({ unanswered: value === undefined ? [...new Set([...unanswered, question])] : others });
    return value;
  }
  /** Notes choices of the buyer that are no longer offered. */
  protected loses(...what: string[]): void {
    this.#gone.push(...what);
  }
  /** The message about choices that are no longer offered. It is returned only once. */
  protected takeGone(): string | undefined {
    const gone = [...new Set(this.#gone)];
    this.#gone = [];
    return gone.length ? `${gone.join('，')}，请确认后再提交` : undefined;
  }
  #tellGone(): void {
    // While an order is being placed, `submit` shows this message and stops the order.
    if (this.order.isSubmitLoading) return;
    const gone = this.takeGone();
    if (gone) tip(gone);
  }

  // The copy of the choices on the device

  /** Stores each change of the choices at once. */
  readonly #keep = (): void => {
    if (!this.isInFront || !this.order.stores.length) return;
    const choices = keepSame(this.#copy, { ...choicesOf(this.order), comeFrom: this.#copy.comeFrom });
    if (choices === this.#copy) return;
    void keepCheckout(choices, this.#copy);
    this.#copy = choices;
  };
  /** Stores all choices before a side screen opens: another browser tab may have overwritten the copy. */
  saveSessionStorage = async (comeFrom: SideScreen | '' = ''): Promise<void> => {
    await this.#takenUp;
    if (!this.isInFront) return;
    this.#copy = { ...choicesOf(this.order), comeFrom };
    await keepCheckout(this.#copy);
  };
  /** Puts the choices from the copy into the state. */
  async #readCopy(): Promise<void> {
    // A price that is still being calculated is for the former choices.
    this.#pricings.end();
    const [found, pricedFor] = await Promise.all([readCheckout(), takePricedFor()]);
    // The buyer has left again. The next return reads anew.
    if (!this.isInFront) return;
    const isAddressChosen = (this.addressScreens as readonly string[]).includes(this.#copy.comeFrom ?? '');
    const choices = choicesAfter({ own: this.#copy, found, isAddressChosen });
    // `openCheckout` deletes the whole copy: this is a new purchase, which takes the place of any that is on the screen.
    const isNew = Object.values(found).every((choice) => choice === undefined);
    this.#copy = { ...choices, ...(isNew && pricedFor && { defaultAddr: pricedFor }), comeFrom: '' };
    void keepCheckout(this.#copy, found);
    const { defaultAddr = {}, payType = this.order.payType } = this.#copy;
    this.change({
      ...withChoices(this.order.stores, this.#copy),
      defaultAddr: { addressDetail: addressText(defaultAddr), ...defaultAddr },
      payType,
    } as Partial<CheckoutState>);
    for (const enter of this.atReturn.splice(0)) void enter();
    // Only now: the choices above are for the stores of the former purchase, and the copy hands them on.
    if (isNew) this.change({ stores: [], orderConfirm: [] });
  }
  /** Takes up what side screens have changed, before any request: it holds whatever the server answers. */
  protected takeUp(): Promise<void> {
    this.#takenUp = this.#readCopy();
    return this.#renew(true);
  }
  /** Deletes the copy after the order was placed. If the buyer has left, it may belong to another checkout by now. */
  protected async forget(): Promise<void> {
    if (this.isInFront) await forgetCheckout();
  }

  // Loading

  /** Runs when the screen comes to the front: at first, and whenever the buyer comes back to it or to the app. */
  confirmInit = (): Promise<void> => {
    const wasCovered = !this.isInFront;
    this.change({ loading: true });
    // Not before: answers that came while another screen was open have changed the state, but mustn't replace the copy.
    this.isInFront = true;
    return wasCovered ? this.takeUp() : this.commonInit();
  };
  /** Loads again whenever the buyer comes back from another screen. Returns the function that stops this. */
  follow(navigation: ContextType<typeof NavigationContext>): () => void {
    const { customerId } = session;
    const renew = (news: InFront) => {
      // For another customer the screen is restarted instead, without the choices of the first.
      news.isRenewed = !news.isAnother || session.customerId === customerId;
      if (news.isRenewed) void this.confirmInit();
    };
    const leave = () => {
      this.isInFront = false;
      this.#loads.end();
    };
    const offs = [onReturn(navigation, renew), navigation?.addListener('blur', leave)];
    return () => {
      for (const off of offs) off?.();
      leave();
    };
  }

  /** Whether an order is displayed. It stays when a load fails, as everything is loaded again before it is placed. */
  get #isShown(): boolean {
    const { stores, unreachable, failure } = this.order;
    return stores.length > 0 && !unreachable && !failure;
  }

  /** Loads everything again. No answer is taken from an earlier request, which may hang. */
  commonInit = (): Promise<void> => {
    requestPool.forget();
    return this.#renew(false);
  };
  /**
   * Repeats failed requests when the buyer asks for it. They may take long if a price is on show, because he can order
   * after a moment, before they are answered.
   */
  askAgain = async (): Promise<void> => {
    // An order that is being placed repeats them itself.
    if (this.order.isSubmitLoading) return;
    errand().isPatient = this.order.isPriced;
    const loading = this.commonInit();
    await inTime(loading);
    if (this.order.isPriced) this.change({ loading: false });
    await loading;
  };
  async #renew(wasCovered: boolean): Promise<void> {
    this.change({ loading: true });
    const failure = await this.loadAgain();
    if (failure && !this.#isShown) this.change({ unreachable: failure, failure: '' });
    // The displayed order stays. Its price is calculated again only if needed, as that may fail like the load.
    else if (failure && this.isInFront && (wasCovered || this.order.unanswered.length)) await this.reprice();
    this.#tellGone();
  }
  /** Loads everything without telling the buyer anything. Returns the server's answer if there is no purchase. */
  protected loadAgain(): Promise<ApiResponse | undefined> {
    this.#loading = this.#load(this.#loads.begin());
    return this.loaded();
  }
  /** The result of the latest load. A return to the app may begin a newer one. Screens that show amounts wait. */
  protected async loaded(): Promise<ApiResponse | undefined> {
    const loading = this.#loading;
    const failure = await loading;
    return loading === this.#loading ? failure : this.loaded();
  }
  /**
   * Prepares a side screen that shows amounts: stores the choices, and waits for the price. False if the buyer has opened
   * another screen in the meantime, even if he has come back from it.
   */
  protected async isReadyFor(comeFrom: SideScreen): Promise<boolean> {
    // Stored before the wait: by its end the buyer may have opened the invoice, whose screen looks for its own name.
    await this.saveSessionStorage(comeFrom);
    // Otherwise the price is known. An order that is being checked is held back by leaving at once; after a wait it would
    // be placed.
    if (this.order.loading && !this.order.isSubmitLoading) {
      const loaded = this.loaded();
      msg.emit('app:atWork', loaded);
      await loaded;
    }
    return this.#copy.comeFrom === comeFrom;
  }
  async #load(isLate: IsLate): Promise<ApiResponse | undefined> {
    await this.#takenUp;
    const purchase = this.askPurchase();
    const areSent = purchase.then((found) => !isVirtual({ orderTag: found?.context?.orderTagVO }));
    const [answer, ways, { address, addresses, gone }, points] = await Promise.all([
      purchase,
      this.askPayWays(),
      findAddress(this.order.defaultAddr, areSent),
      this.askPoints(),
    ]);
    if (!answer || isLate()) return undefined;
    this.loses(...gone);
    this.change({ defaultAddr: address });
    void this.writeOutAddress();
    if (!succeeded(answer)) return this.#refuse(answer, isLate);
    this.#show(answer.context, ways, points);
    // Only the chosen address is needed, and none for virtual goods. The list may be missing.
    this.#noted('address', this.order.purchase.isVirtualGoods || (addresses ?? address.deliveryAddressId));
    const offers = this.#askOffers(addresses);
    // The freight depends on the way of delivery.
    if (needsOf(this.order).person) await offers;
    const [deposit] = await Promise.all([
      this.order.purchase.isBookingSaleGoods ? askDeposit(this.order.stores) : undefined,
      this.reprice(),
      offers,
    ]);
    if (isLate()) return undefined;
    this.change({ deposit, loading: false });
    void this._verifyPurchaseAddress();
    return undefined;
  }

  /**
   * Called when the server returns no purchase. An order that is already displayed stays, and the answer is returned.
   * Otherwise the screen says why there is nothing to order, unless the order has already been placed.
   */
  async #refuse(answer: ApiResponse, isLate: IsLate): Promise<ApiResponse | undefined> {
    if (isRefused(answer)) {
      const isPlaced = await this.findPlaced(goodsOf(this.#copy.stores ?? []));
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

  /** Displays a purchase with the buyer's choices, as far as they are for these goods. */
  #show(
    purchase: Partial<PurchaseSnapshot>,
    ways: readonly PayWay[] | undefined,
    points: Partial<More> | undefined,
  ): void {
    const goods = storesIn(purchase);
    const { stores } = this.#copy;
    const choices = !stores || sharesGoods(stores, goods) ? this.#copy : {};
    const isUnchanged = String(goodsOf(stores ?? [])) === String(goodsOf(goods));
    if (this.order.stores.length && !isUnchanged) this.loses('订单商品有变化');
    const { tradeConfirmItems: _, ...amounts } = purchase;
    this.change({
      ...(this.#noted('points', points) as Partial<CheckoutState & More>),
      ...withChoices(goods, choices),
      // For other goods the best coupons are chosen anew.
      ...(!isUnchanged && { couponPageInfo: undefined, areCouponsChosen: false }),
      ...this.#payWaysFor(purchase, ways, choices.payType),
      purchase: { ...amounts, isVirtualGoods: isVirtual({ orderTag: purchase.orderTagVO }) },
      unreachable: undefined,
      failure: goods.length ? '' : GONE,
    });
  }

  /** The offered ways to pay, and the chosen one if it is still offered. */
  #payWaysFor(
    { openGroupon, isBookingSaleGoods }: Partial<PurchaseSnapshot>,
    offered: readonly PayWay[] | undefined,
    chosen: KeptCheckout['payType'] = -1,
  ): Pick<CheckoutState, 'payOptions' | 'payType'> {
    // Group purchases and deposit sales can't wait for a bank transfer.
    const ways = openGroupon != null || isBookingSaleGoods ? [ONLINE] : offered;
    const { kept, gone } = keepOffered({ payType: chosen }, { payWays: this.#noted('payWays', ways) });
    this.loses(...gone);
    const before = this.order.payOptions.length ? this.order.payOptions : this.usualPayWays;
    const payOptions = ways ?? payWays.filter((way) => before.includes(way) || isSameId(way.id, chosen));
    const way = payOptions.find(({ id }) => isSameId(id, kept.payType)) ?? payOptions[0];
    return { payOptions, payType: Number(way?.id ?? -1) };
  }

  /** Writes the address in full, as it stands on the parcel. The names of its region may come late. */
  protected async writeOutAddress(): Promise<void> {
    const { defaultAddr } = this.order;
    const addressDetail = await fullAddress(defaultAddr);
    if (defaultAddr === this.order.defaultAddr) this.change({ defaultAddr: { ...defaultAddr, addressDetail } });
  }

  /** Loads the stores' pick-up points and invoice settings, and checks whether the address is complete. */
  async #askOffers(addresses: Offers['addresses']): Promise<void> {
    const { stores, defaultAddr } = this.order;
    if (!stores.length) return;
    const pickedUp = stores.filter(isPickedUp);
    const [pickup, invoices, needComplete, ...points] = await Promise.all([
      soon(ask('POST /pickup/batchQueryState', { body: { storeIds: stores.map(({ supplier }) => supplier.storeId) } })),
      soon(
        ask('POST /account/invoice/switch', {
          body: { companyInfoIds: stores.map(({ supplier }) => supplier.supplierId) },
        }),
      ),
      needsOf(this.order).address && defaultAddr.deliveryAddressId ? isIncomplete(defaultAddr) : false,
      ...pickedUp.map((store) => pickupPoints(store, defaultAddr)),
    ]);
    const offers: Offers = {
      addresses,
      pickup: this.#noted('pickup', succeeded(pickup) ? pickup.context : undefined),
      invoices: this.#noted('invoices', succeeded(invoices) ? invoices.context : undefined),
      points: Object.fromEntries(pickedUp.map(({ supplier }, at) => [String(supplier.storeId), points[at]])),
    };
    const { kept, gone } = keepOffered({ stores: this.order.stores, orderConfirm: this.order.orderConfirm }, offers);
    this.loses(...gone);
    this.change({
      ...kept,
      ...(offers.pickup && { deliveryStores: offers.pickup }),
      needComplete,
    });
  }
  /** Calculates the price again, and updates the screen once. A later calculation takes the place of this one. */
  protected async reprice(): Promise<void> {
    const isLate = this.#pricings.begin();
    const cards = this.askCards(this.order);
    // The answers are noted together with the price. If it is dropped, the former coupons, cards and freight still hold.
    const found = new Map<Question, unknown>();
    const noted: Noted = (question, value) => {
      found.set(question, value);
      return isLate() ? undefined : value;
    };
    const priced = await priceOrder(
      this.order,
      {
        askFreight: async (order) => noted('freight', await this.askFreight(order)),
        reduce: (order) => this.reduce(order, noted),
        payByCards: async (order) => this.payByCards(order, noted('cards', await cards)),
      },
      isLate,
    );
    if (!priced) return;
    for (const [question, value] of found) this.#noted(question, value);
    this.change(priced);
    // A load in progress tells the buyer itself when it ends.
    if (!this.order.loading) this.#tellGone();
  }

  // The address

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
    if (!isSameId(this.order.defaultAddr.deliveryAddressId, deliveryAddressId)) return;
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
}
