import { ask } from '~/api/ask';
import type { CommitRequest, FreightVO, FudianActivityCustomerVO, TradeMarketing } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { orNothing, soon, succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isSameId } from '~/core/util/sameId';
import { keepGifts } from '~/tykit/biz/checkout/carryOver';
import { chooseCashCards } from '~/tykit/biz/checkout/cashCardChoice';
import { storesIn } from '~/tykit/biz/checkout/choices';
import { sharesGoods } from '~/tykit/biz/checkout/order/kept';
import type { Noted } from '~/tykit/biz/checkout/order/loading';
import { amountsOf, CheckoutActor, type CheckoutState } from '~/tykit/biz/checkout/order/state';
import { CheckoutStore } from '~/tykit/biz/checkout/order/store';
import { offeredPayWays } from '~/tykit/biz/checkout/payWays';
import { collectGoods } from '~/tykit/biz/goods/collectGoods';
import { Alert } from '~/tykit/modal/alerts';
import { askCards, priceCoupons, splitOf } from './pricing';
import {
  type GiftChoice,
  mostPoints,
  OrderConfirmActor,
  type OrderConfirmState,
  OrderMaxPointQL,
  storeFreightsOf,
  tradeParamsOf,
} from './state';

type Order = CheckoutState & OrderConfirmState;

/** The checkout for the cart, for direct purchases and for activities. */
export class OrderConfirmStore extends CheckoutStore<OrderConfirmState> {
  override bindActor() {
    return [new CheckoutActor(), new OrderConfirmActor()];
  }

  /** The kind of gift card from the route, since the purchase itself may lack it. */
  cardType: number | undefined;
  protected async askPurchase() {
    const answer = await ask('GET /optimization/trade/purchase');
    if (!succeeded(answer)) return answer;
    const { stores, purchase } = this.order;
    // The card doesn't pay for another purchase that has taken the place of the one on show.
    if (stores.length && !sharesGoods(stores, storesIn(answer.context))) return answer;
    const { giftCardType = stores.length ? purchase.giftCardType : this.cardType } = answer.context;
    return { ...answer, context: { ...answer.context, giftCardType } };
  }
  protected async askPayWays() {
    return (await soon(offeredPayWays())).context;
  }
  /** For a deposit sale the buyer's number is sent along: the mall texts it when the rest is due. */
  protected async commit(body: CommitRequest) {
    const account = body.isBookingSaleGoods ? await soon(ask('GET /customer/customerMobile')) : undefined;
    const tailNoticeMobile = account?.context?.customerAccount;
    return ask('POST /optimization/trade/commit', { body: { ...body, tailNoticeMobile } });
  }

  protected override async askPoints() {
    const [config, points] = await Promise.all([
      soon(ask('GET /pointsConfig/simplify')),
      soon(ask('GET /customer/getPointsAvailable')),
    ]);
    if (!succeeded(config) || !succeeded(points)) return undefined;
    return { pointConfig: config.context, totalPoint: points.context?.pointsAvailable ?? 0 };
  }

  /** Goods for a pick-up card are delivered free of charge. */
  protected override async askFreight(order: Order): Promise<readonly FreightVO[] | undefined> {
    return order.purchase.giftCardType === 1 ? [] : super.askFreight(order);
  }
  protected override async reduce(order: Order, noted: Noted): Promise<Partial<Order>> {
    // The pick-up card has paid for the goods, so coupons and points that were chosen before are dropped.
    if (order.purchase.giftCardType === 1) return { couponPageInfo: undefined, usePoint: 0, integralInput: '' };
    const coupons = noted('coupons', await priceCoupons(order));
    if (coupons?.isLost) this.loses('原优惠券已不可用');
    const reduced = coupons ? { ...order, ...coupons.prices } : order;
    const most = mostPoints(amountsOf(reduced), order.pointConfig, order.totalPoint);
    if (order.unanswered.includes('points') || order.usePoint <= most) return coupons?.prices ?? {};
    // After the coupons the order may take fewer points than the buyer has entered: lower them to the maximum.
    const fewer = { usePoint: most, integralInput: String(most) };
    return { ...fewer, ...(await this.reduce({ ...reduced, ...fewer }, noted)) };
  }

  protected override askCards = askCards;
  protected override payByCards(
    order: Order,
    offered: readonly FudianActivityCustomerVO[] | undefined,
  ): Partial<Order> {
    if (!offered) return { cashCardNum: 0, cashCards: [] };
    const split = splitOf(order);
    const { checkedCashCards, areCashCardsChosen } = order.cardSplit ?? {};
    const usedIds = checkedCashCards?.map(({ activityCustomerId }) => activityCustomerId);
    const isLost = usedIds?.some((id) => !offered.some(({ activityCustomerId }) => isSameId(activityCustomerId, id)));
    if (isLost) this.loses('原福点已不可用');
    const areChosen = Boolean(areCashCardsChosen) && !isLost;
    const hasFreight = order.freights.some(({ deliveryPrice }) => deliveryPrice > 0);
    const { usable, cards, isStoppedByFreight } = chooseCashCards(offered, split.goodsInfos, {
      chosen: areChosen ? usedIds : undefined,
      hasFreight,
    });
    if (isStoppedByFreight) {
      Alert({
        title: '提示',
        text: '当前已选择专项福点，专项福点不可抵扣运费，如需继续下单请联系平台咨询',
        fnText: '我知道了',
      });
    }
    const cardSplit = { ...split, checkedCashCards: cards, areCashCardsChosen: areChosen };
    return { cashCardNum: usable, cashCards: cards, cardSplit };
  }

  // The buyer's additions to a store's order

  addImage = ({ image, storeId }: { image: { image: string; status: string }; storeId: Id }): void =>
    this.choose(storeId, ({ enclosures }) => ({ enclosures: [...enclosures, image] }));
  removeImage = ({ index, storeId }: { index: number; storeId: Id }): void =>
    this.choose(storeId, ({ enclosures }) => ({ enclosures: enclosures.toSpliced(index, 1) }));

  // Reductions of the price

  openCoupons = async (routeName: 'UseCoupon' | 'UseFreightCoupon'): Promise<void> => {
    if (!(await this.isReadyFor('coupon'))) return;
    const { stores, orderConfirm, purchase, usePoint, freights } = this.state().toObject();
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
    if (await this.isReadyFor('payment')) msg.emit('router: goToNext', { routeName: 'UseCashCard', place: 1 });
  };

  setUsePoint = async (input: string): Promise<void> => {
    if (!this.isInFront) return void this.atReturn.push(() => this.setUsePoint(input));
    const isNumber = /^\d*$/.test(input);
    if (!isNumber) Alert({ text: '请填写正确的积分' });
    const most = this.bigQuery(OrderMaxPointQL);
    const usePoint = isNumber ? Math.min(Number(input), most) : 0;
    this.set({
      usePoint,
      integralInput: isNumber && Number(input) > most ? String(most) : input,
      areCouponsChosen: false,
      // With fewer points the price rises. It counts as unknown until it has been calculated: the press that ends the
      // typing may be the one that places the order.
      ...(usePoint < this.order.usePoint && { isPriced: false }),
    });
    await this.reprice();
  };

  /** Loads the gifts of a promotion, and ticks those that are in the order already. */
  _getMarketingById = async ({ marketingId }: Pick<TradeMarketing, 'marketingId'>, storeId: Id): Promise<boolean> => {
    const answer = await ask('GET /gift/:marketingId/0', { marketingId });
    if (!succeeded(answer)) {
      tipFailure(answer);
      return false;
    }
    const { levelList = [], giftList = [] } = answer.context;
    const store = this.state()
      .get('stores')
      .find(({ supplier }) => isSameId(supplier.storeId, storeId));
    const gifts = levelList
      .flatMap(({ fullGiftDetailList = [] }) => fullGiftDetailList)
      .filter((gift) =>
        store?.gifts?.some(
          (line) =>
            line.skuId === gift.productId &&
            line.marketingIds?.some((id) => isSameId(id, gift.marketingId)) &&
            line.marketingLevelIds?.some((id) => isSameId(id, gift.giftLevelId)),
        ),
      )
      .map(({ productId, productNum, ...gift }) => ({
        ...gift,
        goodsInfoId: productId,
        goodsNum: productNum,
        storeId: giftList.find(({ goodsInfoId }) => goodsInfoId === productId)?.storeId ?? undefined,
      }));
    this.set({ giftsList: answer.context, selectedMarketingGifts: gifts, clickCurrentMarketingId: marketingId });
    return true;
  };
  changeGiftsMask = (giftsMaskVisible: boolean): void => this.set({ giftsMaskVisible });
  chooseGift = (selectedMarketingGifts: readonly GiftChoice[]): void => this.set({ selectedMarketingGifts });
  /** Takes the ticked gifts into the order. All other choices are kept. */
  chooseGiftConfirm = async (): Promise<void> => {
    const { selectedMarketingGifts: gifts, clickCurrentMarketingId, stores } = this.state().toObject();
    const marketingId = gifts[0]?.marketingId ?? clickCurrentMarketingId;
    const skuIds = stores.flatMap(({ tradeConfirmMarketingList = [] }) =>
      tradeConfirmMarketingList.filter((one) => isSameId(one.marketingId, marketingId)).flatMap((one) => one.skuIds),
    );
    const marketingLevelId = gifts.at(-1)?.giftLevelId;
    const giftSkuIds = gifts.map(({ goodsInfoId }) => goodsInfoId);
    const answer = await ask('PUT /trade/full-gift/confirm', {
      body: {
        tradeItems: stores.flatMap(({ tradeItems, supplier: { storeId } }) =>
          tradeItems.filter(({ skuId }) => skuIds.includes(skuId)).map(({ skuId, num }) => ({ skuId, num, storeId })),
        ),
        tradeMarketingDTO: { marketingId, marketingLevelId, skuIds, giftSkuIds },
        storeId: stores[0]?.supplier.storeId,
      },
    });
    if (succeeded(answer))
      await keepGifts(marketingId, { marketingLevelId: Number(marketingLevelId) || null, giftSkuIds });
    else tipFailure(answer);
    this.changeGiftsMask(false);
    await this.commonInit();
  };

  setFreightModal = (isFreightModalVisible: boolean): void => this.set({ isFreightModalVisible });
  /** Opens more goods of the store. They are added to this purchase, not to the cart. */
  collect = async (storeId: Id, rule: NonNullable<FreightVO['freightInfo']>[number]): Promise<void> => {
    this.setFreightModal(false);
    await this.saveSessionStorage('sku-list');
    collectGoods(rule, { storeId, goodsInfoIds: rule.skuIdList, tradeType: 'orderConfirm' });
  };

  /** Whether the buyer has any saved invoice titles. */
  getInvoiceLength = async (): Promise<boolean> => {
    // The mall may refuse the list to a buyer without titles.
    const { context } = orNothing(await soon(ask('GET /customer/invoice')), { customerInvoiceVOList: [] });
    const hasTitles = context?.customerInvoiceVOList?.length !== 0;
    if (!hasTitles) tip('请先至设置-财务-发票管理内添加发票抬头');
    return hasTitles;
  };
}
