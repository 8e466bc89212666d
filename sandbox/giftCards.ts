import type { GiftCardCheckVO, UserGiftCardInfoVO } from '../api/records/cards';
import type { Id } from '../api/records/common';
import { cents, sum } from './amounts';
import { catalogue, type Goods, type Sku, skuOf } from './goods/catalogue';
import { lineage } from './goods/find';
import { known } from './goods/known';
import { own as ownShop } from './goods/shops';
import { type Area, held, type Mall, pageOf, refuse } from './mall';
import { type Customer, people } from './people';
import { addMonths, writeTime } from './time';

const DAY = 86_400_000;

/** A kind of gift card: its value and the goods that it pays for. */
interface Issue {
  name: string;
  parValue?: number;
  colours: string;
  /** 0 all goods, 1 a part of them, 4 certain goods. */
  scopeType: 0 | 1 | 4;
  fits: (goods: Goods) => boolean;
  /** Pick-up cards only: how many kinds of goods the card gives. -1: any one, -99: all. */
  scopeGoodsNum?: number;
  /** Valid for so many days from when it was given, or months from its activation. Without either it never expires. */
  days?: number;
  months?: number;
}

/**
 * Goods that pick-up cards give: sold in the usual way, for money only. All are from one store and so make one order,
 * because a card only takes back a whole order.
 */
const isPlain = ({ traits, shop }: Goods) =>
  shop === ownShop &&
  !traits.activity &&
  !traits.goodsType &&
  !traits.startSaleNum &&
  !traits.wholesale &&
  !traits.buyPoint &&
  !traits.exchange &&
  !traits.notForSale &&
  !traits.offShelf;
const isIn =
  (...names: string[]) =>
  ({ category }: Goods) =>
    lineage(category).some(({ cateName }) => names.includes(cateName));
const RED = '#FF8A4C, #E0331F';
const GREEN = '#5FC48F, #1E8F63';
const BLUE = '#5CB8FF, #3D7EFF';

/** The cards that the mall has issued, by their `giftCardId`. */
const issues: Record<number, Issue> = {
  71: { name: '新春礼品卡', parValue: 200, colours: RED, scopeType: 0, fits: () => true },
  72: {
    name: '生日礼品卡',
    parValue: 88.5,
    colours: BLUE,
    scopeType: 4,
    fits: ({ skus }) => [known.flashSale, known.deposit, known.plain].some((id) => skus[0]?.goodsInfoId === id),
    days: 90,
  },
  73: { name: '茶友礼品卡', parValue: 300, colours: GREEN, scopeType: 1, fits: isIn('茶饮酒水'), months: 6 },
  74: {
    name: '春茶提货卡',
    colours: GREEN,
    scopeType: 1,
    fits: (goods) => isPlain(goods) && isIn('绿茶')(goods),
    scopeGoodsNum: 1,
    days: 180,
  },
  75: {
    name: '年货三选提货卡',
    colours: RED,
    scopeType: 1,
    fits: (goods) => isPlain(goods) && isIn('茶饮酒水', '休闲零食')(goods),
    scopeGoodsNum: 3,
    days: 180,
  },
  76: {
    name: '花草茶礼盒提货卡',
    colours: BLUE,
    scopeType: 1,
    fits: (goods) => isPlain(goods) && isIn('花草茶')(goods),
    scopeGoodsNum: -99,
    days: 180,
  },
};
export const issueOf = (giftCardId: unknown): Issue => issues[Number(giftCardId)] ?? refuse('K080024', '礼品卡不存在');

interface Movement {
  /** 0 paid an order, 1 refund, 2 given and activated, 3 exchanged and activated, 4 cancelled, 5 order called off. */
  businessType: 0 | 1 | 2 | 3 | 4 | 5;
  businessId?: string;
  orderId?: string;
  /** Yuan: positive when the card gains, negative when it pays. */
  amount: number;
  time: number;
}

interface GiftCard {
  userGiftCardId: number;
  giftCardId: number;
  giftCardNo: string;
  /** A customer claims the card with its number and this code. */
  exchangeCode: string;
  /** Absent until a customer has claimed the card. */
  customerId?: string;
  since: number;
  activationTime?: number;
  isExchanged?: boolean;
  movements: Movement[];
}

const makeCard = (mall: Mall, at: number, giftCardId: number, customerId?: string): GiftCard => ({
  userGiftCardId: 701 + at,
  giftCardId,
  giftCardNo: `GC${String(20_270_001 + at * 37)}`,
  exchangeCode: `FL${String(4_821 + at * 613)}`,
  customerId,
  since: mall.now(),
  movements: [],
});
const cards = held((mall) => [71, 74].map((giftCardId, at) => makeCard(mall, at, giftCardId)));

const isPickUp = ({ giftCardId }: Pick<GiftCard, 'giftCardId'>) => issueOf(giftCardId).parValue === undefined;
/** Yuan left on the card. For a pick-up card that was used it is negative: the price of its goods. */
const leftOn = ({ movements }: GiftCard) => sum(movements.map(({ amount }) => amount));
const expires = ({ giftCardId, since, activationTime }: GiftCard): number | undefined => {
  const { days, months } = issueOf(giftCardId);
  if (days) return since + days * DAY;
  return months && activationTime ? addMonths(activationTime, months) : undefined;
};

/** 0 used up, 1 expired, 2 cancelled; undefined while the card is valid. */
function invalidStatus(mall: Mall, card: GiftCard): 0 | 1 | 2 | undefined {
  if (card.movements.some(({ businessType }) => businessType === 4)) return 2;
  if (card.activationTime && (isPickUp(card) ? leftOn(card) < 0 : leftOn(card) <= 0)) return 0;
  const until = expires(card);
  return until !== undefined && until < mall.now() ? 1 : undefined;
}
/** 0 usable, 1 invalid, 2 not activated yet. */
function groupOf(mall: Mall, card: GiftCard): 0 | 1 | 2 {
  if (invalidStatus(mall, card) !== undefined) return 1;
  return card.activationTime ? 0 : 2;
}

const cardsOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>) =>
  cards(mall).filter((card) => card.customerId === customerId);
const usableOf = (mall: Mall, me: Pick<Customer, 'customerId'>) =>
  cardsOf(mall, me).filter((card) => groupOf(mall, card) === 0);
const ownCard = (mall: Mall, me: Pick<Customer, 'customerId'>, id: unknown): GiftCard =>
  cardsOf(mall, me).find(({ userGiftCardId }) => userGiftCardId === Number(id)) ?? refuse('K080024', '礼品卡不存在');

const isFor = ({ giftCardId }: GiftCard, sku: Sku) => issueOf(giftCardId).fits(sku.goods);
const paysFor = (card: GiftCard, skuIds: readonly string[]) => skuIds.filter((skuId) => isFor(card, skuOf(skuId)));

/** How many kinds of goods a pick-up card gives. */
const kindsOf = ({ fits, scopeGoodsNum = 0 }: Issue): number =>
  scopeGoodsNum === -99 ? catalogue.goods.filter(fits).length : Math.max(1, scopeGoodsNum);

function record(mall: Mall, card: GiftCard): UserGiftCardInfoVO {
  const { giftCardId, userGiftCardId, giftCardNo, activationTime } = card;
  const issue = issueOf(giftCardId);
  const { name, parValue = 0, colours, scopeType, days, months } = issue;
  const until = expires(card);
  return {
    userGiftCardId,
    giftCardId,
    giftCardNo,
    name,
    giftCardType: isPickUp(card) ? 1 : 0,
    parValue,
    balance: activationTime ? Math.max(0, leftOn(card)) : parValue,
    totalGoodsNum: isPickUp(card) ? kindsOf(issue) : 0,
    backgroundType: 0,
    backgroundDetail: colours,
    expirationType: days ? 2 : months ? 1 : 0,
    expirationTime: until ? writeTime(until) : undefined,
    rangeMonth: months,
    activationTime: activationTime ? writeTime(activationTime) : undefined,
    cardStatus: activationTime ? 1 : 0,
    invalidStatus: invalidStatus(mall, card),
    scopeType,
    contactPhone: '400-820-2027',
    contactType: 1,
    useDesc:
      '<p>1. 激活后即可使用，激活后不可转赠。</p><p>2. 现金卡可多次使用，提货卡限用一次。</p><p>3. 订单取消或退货后，抵扣的金额原路退回卡内。</p>',
  };
}

/** Records a movement on the card. */
const book = (mall: Mall, card: GiftCard, movement: Omit<Movement, 'time'>) =>
  void card.movements.push({ ...movement, time: mall.now() });

interface Paid {
  /** What the cards pay of each line. */
  shares: number[];
  uses: { userGiftCardId: Id; amount: number }[];
}

/**
 * Pays goods with gift cards, one after the other. A card's amount is divided among its lines, rounded up; the last
 * line takes the rest. Refuses if an amount differs from the one that the buyer was shown.
 */
export function payByGiftCards(
  mall: Mall,
  me: Customer,
  lines: readonly { skuId: string; splitPrice: number }[],
  wanted: readonly { userGiftCardId: Id; usePrice?: number }[] = [],
): Paid {
  const left = lines.map(({ splitPrice }) => splitPrice);
  const uses = wanted.map(({ userGiftCardId, usePrice = 0 }) => {
    const card = usableOf(mall, me).find((one) => one.userGiftCardId === Number(userGiftCardId));
    const places = lines.flatMap(({ skuId }, at) => (card && isFor(card, skuOf(skuId)) ? [at] : []));
    const due = sum(places.map((at) => left[at] ?? 0));
    const amount = card && !isPickUp(card) ? Math.min(leftOn(card), due) : 0;
    if (!card || amount !== cents(usePrice)) refuse('K080041', '礼品卡抵扣金额发生变化，请重新选择');
    let unplaced = amount;
    for (const at of places) {
      const owed = left[at] ?? 0;
      const share = Math.min(
        unplaced,
        owed,
        at === places.at(-1) ? unplaced : Math.ceil(cents(amount * (owed / due) * 100)) / 100,
      );
      left[at] = cents(owed - share);
      unplaced = cents(unplaced - share);
    }
    return { userGiftCardId, amount };
  });
  return { shares: lines.map(({ splitPrice }, at) => cents(splitPrice - (left[at] ?? 0))), uses };
}
export function spendGiftCards(mall: Mall, me: Customer, orderId: string, uses: Paid['uses']): void {
  for (const { userGiftCardId, amount } of uses)
    if (amount)
      book(mall, ownCard(mall, me, userGiftCardId), { businessType: 0, businessId: orderId, orderId, amount: -amount });
}

/** Uses up a pick-up card for an order of its goods. */
export function spendPickUpCard(
  mall: Mall,
  me: Customer,
  userGiftCardId: unknown,
  orderId: string,
  amount: number,
): void {
  book(mall, ownCard(mall, me, userGiftCardId), { businessType: 0, businessId: orderId, orderId, amount: -amount });
}
/** The buyer's pick-up card. Refuses cards that can't be used now. */
export function usablePickUpCard(
  mall: Mall,
  me: Customer,
  userGiftCardId: unknown,
): { giftCardId: number; name: string } {
  const card = ownCard(mall, me, userGiftCardId);
  if (!isPickUp(card) || groupOf(mall, card) !== 0) refuse('K080043', '提货卡当前不可用');
  return { giftCardId: card.giftCardId, name: issueOf(card.giftCardId).name };
}

const takenBy = (card: GiftCard, order: string) =>
  -sum(card.movements.filter(({ orderId }) => orderId === order).map(({ amount }) => amount));
/**
 * Whether an order can only be returned as a whole. A pick-up card gives its goods once and holds no money: it can't
 * take back a part of them, but with all of them returned it can be used again. So the app offers no return of single
 * goods and shows no amount.
 */
export const goBackTogether = (mall: Mall, me: Pick<Customer, 'customerId'>, orderId: string): boolean =>
  cardsOf(mall, me).some((card) => isPickUp(card) && takenBy(card, orderId) > 0);
/** Gives cards back what they paid for an order, or a part of it: after a return or a cancellation. */
export function returnToGiftCards(
  mall: Mall,
  me: Pick<Customer, 'customerId'>,
  orderId: string,
  { amount = Number.POSITIVE_INFINITY, returnId }: { amount?: number; returnId?: string } = {},
): void {
  let left = amount;
  for (const card of cardsOf(mall, me)) {
    const back = cents(Math.min(left, takenBy(card, orderId)));
    if (back <= 0) continue;
    left = cents(left - back);
    book(mall, card, { businessType: returnId ? 1 : 5, businessId: returnId ?? orderId, orderId, amount: back });
  }
}
/** The buyer has changed the cards before paying: deletes the order's movements from all cards. */
export function forgetGiftCards(mall: Mall, me: Pick<Customer, 'customerId'>, order: string): void {
  for (const card of cardsOf(mall, me)) card.movements = card.movements.filter(({ orderId }) => orderId !== order);
}

/** How many of the customer's cards could pay for these SKUs. */
export const giftCardsFor = (mall: Mall, me: Customer, skuIds: readonly string[]): number =>
  usableOf(mall, me).filter((card) => !isPickUp(card) && paysFor(card, skuIds).length).length;

function billOf({ movements }: GiftCard) {
  let afterBalance = 0;
  return movements
    .map(({ businessType, businessId, amount, time }, at) => {
      afterBalance = cents(afterBalance + amount);
      const tradeTime = writeTime(time);
      return {
        giftCardBillId: at + 1,
        businessType,
        businessId,
        tradeBalance: Math.abs(amount),
        tradeTime,
        afterBalance,
      };
    })
    .reverse();
}

const activate = (mall: Mall, card: GiftCard): void => {
  card.activationTime = mall.now();
  const amount = issueOf(card.giftCardId).parValue ?? 0;
  book(mall, card, { businessType: card.isExchanged ? 3 : 2, amount });
};

/** Gives a customer a card of a kind. It is activated at once unless `isActive` is false. */
export function giveGiftCard(
  mall: Mall,
  { customerId }: Pick<Customer, 'customerId'>,
  giftCardId: number,
  isActive = true,
): number {
  issueOf(giftCardId);
  const card = makeCard(mall, cards(mall).length, giftCardId, customerId);
  cards(mall).push(card);
  if (isActive) activate(mall, card);
  return card.userGiftCardId;
}

/** A card that no customer has claimed yet. */
const free = (mall: Mall, { giftCardNo, exchangeCode }: { giftCardNo: string; exchangeCode: string }): GiftCard =>
  cards(mall).find(
    (card) => !card.customerId && card.giftCardNo === giftCardNo && card.exchangeCode === exchangeCode,
  ) ?? refuse('K080025', '无效卡密');

interface Wanted {
  status?: number;
  invalidStatus?: number | null;
  giftCardType?: number;
  pageNum?: number;
  pageSize?: number;
}

/** Gift cards. Cards with welfare points are in `welfareCards.ts`. */
export const giftCards: Area = {
  customers: {
    'POST /userGiftCard/getUserGiftCardNum': ({ mall, me }) => ({ useNum: usableOf(mall, me).length }),
    'POST /userGiftCard/getUserGiftCardPage': ({ mall, me, body }) => {
      const { status = 0, invalidStatus: reason, giftCardType = 0, ...page } = body as Wanted;
      const all = cardsOf(mall, me)
        .filter((card) => isPickUp(card) === (giftCardType === 1))
        .toReversed();
      const group = (wanted: number) => all.filter((card) => groupOf(mall, card) === wanted);
      const isWanted = (card: GiftCard) => typeof reason !== 'number' || invalidStatus(mall, card) === reason;
      return {
        userGiftCardInfoVOS: pageOf(
          group(status)
            .filter(isWanted)
            .map((card) => record(mall, card)),
          page,
        ),
        useNum: group(0).length,
        notActiveNum: group(2).length,
        invalidNum: group(1).length,
        cardBalance: sum(group(0).map((card) => Math.max(0, leftOn(card)))),
      };
    },
    'POST /userGiftCard/getUserGiftCardDetail': ({ mall, me, body }) => ({
      userGiftCardInfoVO: record(mall, ownCard(mall, me, body.userGiftCardId)),
    }),
    'POST /giftCardBill/getGiftCardBillPage': ({ mall, me, body }) => ({
      giftCardBillVOPage: pageOf(billOf(ownCard(mall, me, body.userGiftCardId)), body),
    }),
    'POST /userGiftCard/activateGiftCard': ({ mall, me, body }) => {
      const card = cardsOf(mall, me).find(({ giftCardNo }) => giftCardNo === body.giftCardNo);
      if (!card || groupOf(mall, card) === 1) return refuse('K080029', '礼品卡已失效，无法激活');
      if (card.activationTime) return refuse('K080028', '礼品卡已激活，请勿重复激活');
      return activate(mall, card);
    },
    'POST /userGiftCard/checkExchangeGiftCard': ({ mall, body }) => ({
      userGiftCardInfoVO: record(mall, free(mall, body)),
    }),
    'POST /userGiftCard/exchangeGiftCard': ({ mall, me, body }) => {
      const card = free(mall, body);
      Object.assign(card, { customerId: me.customerId, isExchanged: true, since: mall.now() });
      return { userGiftCardInfoVO: record(mall, card) };
    },
    'POST /userGiftCard/getTradeUserGiftCard': ({ mall, me, body: { skuIdList } }) => {
      const all = usableOf(mall, me)
        .filter((card) => !isPickUp(card))
        .map((card) => ({ ...record(mall, card), skuIdList: paysFor(card, skuIdList) }));
      const fits = all.filter((card) => card.skuIdList.length);
      const others = all.filter((card) => !card.skuIdList.length);
      return {
        validNum: fits.length,
        validGiftCardInfoVO: fits,
        invalidNum: others.length,
        invalidGiftCardInfoVO: others,
      };
    },
    'POST /userGiftCard/checkUserGiftCard': ({ mall, me, body }) => {
      const isAsTold = ({ userGiftCardId, usePrice, balance }: GiftCardCheckVO) =>
        usableOf(mall, me).some(
          (card) => card.userGiftCardId === Number(userGiftCardId) && leftOn(card) === balance && usePrice <= balance,
        );
      if (!body.checkVOList.every(isAsTold)) refuse('K080041', '礼品卡抵扣金额发生变化，请重新选择');
    },
  },
  controls: {
    'give a gift card': {
      title: `企业发放礼品卡（${Object.entries(issues)
        .map(([id, { name }]) => `${id} ${name}`)
        .join('，')}；active 为 0 时待激活）`,
      needs: ['giftCardId', 'active'],
      run: (mall, { account = '13812345678', giftCardId = '71', active = '1' }) => {
        const owner = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        return giveGiftCard(mall, owner, Number(giftCardId), active !== '0');
      },
    },
    'cancel a gift card': {
      title: '平台注销礼品卡',
      needs: ['userGiftCardId'],
      run: (mall, { userGiftCardId }) => {
        const card = cards(mall).find((one) => one.userGiftCardId === Number(userGiftCardId));
        if (card) book(mall, card, { businessType: 4, amount: -leftOn(card) });
      },
    },
    'show free gift cards': {
      title: '查看未兑换礼品卡的卡号和兑换码',
      run: (mall) =>
        cards(mall)
          .filter(({ customerId }) => !customerId)
          .map(({ giftCardId, giftCardNo, exchangeCode }) => ({
            name: issueOf(giftCardId).name,
            giftCardNo,
            exchangeCode,
          })),
    },
  },
  liveIn: (mall, me) => {
    for (const giftCardId of [72, 71, 76, 75, 74]) giveGiftCard(mall, me, giftCardId);
    giveGiftCard(mall, me, 73, false);
  },
};
