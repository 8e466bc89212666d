import { ask } from '~/api/ask';
import type { CommitRequest, CommittedTrade } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import type { RouteParams } from '~/core/routes';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { Alert } from '~/tykit/modal/alerts';
import type { OrderConfirmItem, StoreBlock } from '../choices';
import { isPickedUp } from '../delivery';
import { goodsOf } from './kept';
import { CheckoutLoader } from './loading';
import { whatIsMissing } from './needs';
import { pickupPoints } from './pickup';
import { leadToPayment } from './placed';
import { type Question, sortOpen } from './questions';
import { type Shown, shownOf, whatChanged } from './shown';
import { dueQL, payableQL, payWayQL, totalPriceQL } from './state';
import { commitRequest, explainRefusal, goOnWithout, ordersOf } from './submit';

/** A checkout with the buyer's actions: he chooses the delivery, and places the order. */
export abstract class CheckoutStore<More extends object = object> extends CheckoutLoader<More> {
  /** The order has been placed, and the buyer is led to the payment. */
  #isPlaced = false;

  /** The questions that must be answered before an order is placed. */
  protected readonly needed: readonly Question[] = ['address', 'freight'];
  /** Called when the address lacks a part of its region. */
  protected completeAddress(): Promise<void> {
    return this.chooseAddress();
  }
  /** Places the order. Returns nothing when the buyer can't have the goods after all; he has been told so by then. */
  protected abstract commit(body: CommitRequest): Promise<ApiResponse<CommittedTrade[]> | undefined>;

  // The buyer's choices for a store

  protected choose(storeId: Id, change: (choice: OrderConfirmItem) => Partial<OrderConfirmItem>): void {
    if (!this.isInFront) return void this.atReturn.push(() => this.choose(storeId, change));
    const { orderConfirm } = this.order;
    this.change({
      orderConfirm: orderConfirm.map((choice) =>
        isSameId(choice.storeId, storeId) ? { ...choice, ...change(choice) } : choice,
      ),
    });
  }
  saveBuyerRemark = ({ remark, storeId }: { remark: string; storeId: Id }): void =>
    this.choose(storeId, () => ({ buyerRemark: remark }));

  // Delivery

  setDeliveryStoreId = (storeId: Id): void => this.change({ deliveryStoreId: storeId });

  /** For an order of one store. 0: express; the store's id: picked up. */
  setDeliveryType = (value: Id): Promise<void> => {
    const [first] = this.order.stores;
    return first ? this.#deliver(first.supplier.storeId, value, value) : Promise.resolve();
  };
  /** For one store among several. 0: express, 1: picked up. */
  setStoreDelivery = (storeId: Id, value: 0 | 1): Promise<void> => this.#deliver(storeId, value, storeId);

  async #deliver(storeId: Id, value: Id, deliveryStoreId: Id): Promise<void> {
    const find = () => this.order.stores.find(({ supplier }) => isSameId(supplier.storeId, storeId));
    const renewed = (more: Partial<StoreBlock>) =>
      this.order.stores.map((one) => (isSameId(one.supplier.storeId, storeId) ? { ...one, ...more } : one));
    this.change({ deliveryStoreId, stores: renewed({ deliveryStoreId: value }) });
    const store = find();
    if (store && isPickedUp(store)) {
      const points = await pickupPoints(store, this.order.defaultAddr);
      // The buyer may have gone back to express meanwhile.
      if (find()?.deliveryStoreId !== value) return;
      if (!points) tip('自提点获取失败，请稍后再试');
      const deliveryAddress = points ? points[0] : store.deliveryAddress;
      this.change({ stores: renewed({ deliveryAddress }) });
    }
    await this.reprice();
  }

  // Placing the order

  submit = async (forceCommit = false, buriedPointParams: RouteParams['OrderConfirm']['buriedPointParams'] = {}) => {
    if (this.order.isSubmitLoading) return;
    // A load that is still under way may have dropped choices, and tells the buyer only at its end.
    const gone = this.takeGone();
    if (gone) return tip(gone);
    // After a failed request, choices may only seem to be missing. `#isAsShown` repeats it, and then checks them.
    const lack = this.order.unanswered.length ? undefined : whatIsMissing(this.order);
    if (lack) return tip(lack);
    const shown = this.#shown();
    this.change({ isSubmitLoading: true });
    try {
      const send = async () =>
        (await this.#isAsShown(shown))
          ? this.commit({ ...(await commitRequest(this.#agreed, forceCommit)), buriedPointParams })
          : undefined;
      const refused = (answer: ApiResponse) => this.#refused(answer, () => void this.submit(true, buriedPointParams));
      await this.#placeOnce(goodsOf(this.order.stores), send, refused);
    } finally {
      this.change({ isSubmitLoading: false });
    }
  };

  #shown = (): Shown => shownOf(this.order, [this.bigQuery(totalPriceQL), this.bigQuery(dueQL)]);
  /** The order as the screen shows it. */
  get #agreed() {
    return { ...this.order, payType: this.bigQuery(payWayQL) };
  }

  /** Places the order of these goods, or continues with the order of an earlier attempt whose answer was lost. */
  #placeOnce(
    goods: string[],
    send: () => Promise<ApiResponse<CommittedTrade[]> | undefined>,
    refused?: (answer: ApiResponse) => void,
  ): Promise<void> {
    return submitOnce({
      what: ['order', ...goods],
      send,
      lookUp: () => ask('POST /trade/pageOptimize', { body: { pageNum: 0, pageSize: 20 } }),
      find: ({ content }, isNew) => ordersOf(goods, known(content), (order) => isNew(createdAt(order))),
      place: '订单',
      route: { routeName: 'OrderList' },
      done: (trades) => this.#pay(trades),
      refused,
    });
  }

  protected async findPlaced(goods: string[]): Promise<boolean> {
    if (!this.order.isSubmitLoading) await this.#placeOnce(goods, async () => undefined);
    return this.#isPlaced;
  }

  #refused(answer: ApiResponse, again: () => void): void {
    explainRefusal(answer, this.order, {
      again,
      show: (list) => this.change({ deliveryPreventTipInfo: { visible: true, list } }),
    });
    // Coupons, cards or points may have been used elsewhere. With those that are left the next attempt can succeed.
    void this.commonInit();
  }

  /**
   * Nothing may be ordered that differs from the screen. The server keeps one purchase for each buyer, which another
   * tab or phone may have changed, and special prices expire. So everything is loaded again, without the cache, and the
   * buyer sees any change first. If this gives false, he has been told the reason, or has left.
   */
  async #isAsShown(before: Shown): Promise<boolean> {
    requestPool.forget();
    const failure = await this.loadAgain();
    await this.writeOutAddress();
    // The buyer has left the screen, so the order is no longer wanted.
    if (!this.isInFront) return false;
    // The session has just expired, and the login modal is open. The buyer needs no further message.
    if (!isLoginOrNotOpen()) return false;
    if (failure) tipFailure(failure);
    if (failure || this.order.failure) return false;
    const reason = this.#whyNot(whatChanged(before, this.#shown()));
    if (reason) tip(reason);
    if (reason) return false;
    if (this.order.needComplete) {
      Alert({ text: '请完善收货地址', fnText: '立即完善', fn: () => void this.completeAddress() });
      return false;
    }
    const { other } = sortOpen(this.order.unanswered, this.needed);
    return !other || goOnWithout(other);
  }
  #whyNot(changed: ReturnType<typeof whatChanged>): string | undefined {
    const gone = this.takeGone();
    // If the goods themselves have changed, lost choices for the former goods don't matter.
    if (gone && changed !== '订单商品') return gone;
    if (changed) return `${changed}有变化，请确认后再提交`;
    const { needed } = sortOpen(this.order.unanswered, this.needed);
    return needed ? `${needed}获取失败，请稍后再试` : whatIsMissing(this.order);
  }
  closeDeliveryPreventTipInfo = (): void => this.change({ deliveryPreventTipInfo: { visible: false, list: [] } });

  /** Deletes the stored choices, and leads the buyer to the payment of the placed orders. */
  async #pay(trades: readonly CommittedTrade[]): Promise<void> {
    this.#isPlaced = true;
    const { stores, purchase, deposit, payType } = this.#agreed;
    const payable = this.bigQuery(payableQL);
    const amount = purchase.isBookingSaleGoods ? deposit : payable;
    await this.forget();
    msg.emit('purchaseNum:refresh');
    msg.emit('purchase:refresh');
    const agreed = { shown: stores.length ? amount : undefined, isOffline: Number(payType) === 1 };
    const hasLeft = !this.isInFront;
    if (hasLeft) {
      // The checkout is still open under the other screen. When the buyer returns, it says that nothing is left to order.
      this.#isPlaced = false;
      this.change({ stores: [] });
    }
    await leadToPayment(trades, { ...agreed, hasLeft });
  }
}
