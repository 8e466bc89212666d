import { ask } from '~/api/ask';
import type { CommitRequest, CommittedTrade, FreightVO } from '~/api/records/checkout';
import type { FlashSaleRush } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { type ApiResponse, alertFailure, BUSY, soon, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { CARDS_CHANGED, splitGiftCards } from '~/tykit/biz/checkout/cardSplit';
import type { FlashSaleInfo } from '~/tykit/biz/checkout/carryOver';
import type { CheckoutState } from '~/tykit/biz/checkout/order/state';
import { CheckoutStore } from '~/tykit/biz/checkout/order/store';
import { OFFLINE, payWays } from '~/tykit/biz/checkout/payWays';
import { cardLines } from '~/tykit/biz/checkout/repriced';
import { Confirm } from '~/tykit/modal/alerts';

/** The checkout of a flash sale. It takes gift cards, but applies no promotions, points or coupons. */
export class FlashSaleOrderConfirmStore extends CheckoutStore {
  protected override readonly addressScreens = ['flashSaleAddress', 'firstFlashSaleAddress'] as const;
  /** None: ordering waits for the mall's own, since the buyer can't choose another way to pay here. */
  protected override readonly usualPayWays = [];
  protected override readonly needed = ['address', 'freight', 'payWays'] as const;
  #rush: FlashSaleRush = { flashSaleGoodsId: '' };
  /** The purchase of this checkout, read once: another browser tab may overwrite the stored one. */
  #purchase: FlashSaleInfo | null | undefined;
  /** Delivery is free. */
  #isPostage = false;

  protected async askPurchase() {
    this.#purchase ??= await storage.getJson<FlashSaleInfo>(cache.FLASH_SALE_INFO);
    const purchase = this.#purchase;
    if (!purchase?.flashSaleGoodsId || !purchase.goodsInfoId) {
      msg.emit('router: back');
      return undefined;
    }
    const { flashSaleGoodsId, goodsInfoId, flashSaleNum: flashSaleGoodsNum } = purchase;
    this.#rush = { flashSaleGoodsId, goodsInfoId, flashSaleGoodsNum };
    const [answer, info] = await Promise.all([
      ask('POST /flashsale/rushToBuyFlashSaleGoods', { body: this.#rush }),
      soon(ask('POST /flashsale/getFlashSaleInfo', { body: { flashSaleGoodsId } })),
    ]);
    if (succeeded(info)) this.#isPostage = info.context.postage === 1;
    return answer;
  }
  protected override tellNoPurchase({ message, isTold }: ApiResponse): void {
    if (isTold) return;
    Confirm({
      title: '提醒',
      text: message ?? BUSY,
      okText: '确定',
      // Replaces this screen: on the way back the purchase would only be refused again.
      okFn: () => msg.emit('router: replace', { routeName: 'GoodsDetail', skuId: String(this.#rush.goodsInfoId) }),
    });
  }

  protected async askPayWays() {
    const answer = await ask('GET /pay/gateway/isopen/APP');
    if (!succeeded(answer)) return undefined;
    return Number(answer.context) === 1 ? payWays : [OFFLINE];
  }

  protected override async askFreight(order: CheckoutState): Promise<readonly FreightVO[] | undefined> {
    return this.#isPostage ? [] : super.askFreight(order);
  }

  /** Pays for the goods with the chosen gift cards. */
  protected override payByCards({ stores, couponPageInfo, cardSplit }: CheckoutState): Partial<CheckoutState> {
    const { cards, lines } = splitGiftCards(cardSplit?.checkedGiftCards ?? [], cardLines(stores, couponPageInfo));
    return { giftCards: cards, cardSplit: { goodsInfos: lines, checkedGiftCards: cards } };
  }

  protected async commit(body: CommitRequest): Promise<ApiResponse<CommittedTrade[]> | undefined> {
    const { flashSaleGoodsId, flashSaleGoodsNum } = this.#rush;
    const right = await ask('POST /flashsale/getFlashSaleGoodsQualifications', {
      body: { flashSaleGoodsId, flashSaleGoodsNum },
    });
    if (!succeeded(right) || !right.context) {
      alertFailure(succeeded(right) ? { ...right, message: '抢购失败！' } : right);
      return undefined;
    }
    const answer = await ask('POST /flashsale/flashSaleGoodsCommit', { body });
    if (succeeded(answer)) await storage.remove(cache.FLASH_SALE_INFO);
    // Drop the cards: with them the mall would refuse every further try.
    if (answer.code === CARDS_CHANGED) this.change({ cardSplit: undefined });
    return answer;
  }

  /** Takes up a choice that a side screen stores only after the return: the mall may take long to check a gift card. */
  refresh = (): void => {
    if (this.isInFront) void this.takeUp();
  };

  protected override async completeAddress(): Promise<void> {
    await this.saveSessionStorage('flashSaleAddress');
    const { deliveryAddressId: addressId } = this.order.defaultAddr;
    msg.emit('router: goToNext', { routeName: 'UserAddressEditShop', addressId });
  }
  useGiftCards = async (): Promise<void> => {
    // The cards' screen needs the goods in `cardSplit`. The pricing fills it in only after the freight, which may hang.
    this.change(this.payByCards(this.order));
    await this.saveSessionStorage('payment');
    msg.emit('router: goToNext', { routeName: 'UseGiftCard' });
  };
  openGoods = async (skuId: string): Promise<void> => {
    await this.saveSessionStorage('sku-list');
    msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });
  };
}
