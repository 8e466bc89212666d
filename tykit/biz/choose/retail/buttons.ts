import type { AppointmentSaleVO, FlashSaleGoodsVO } from '~/api/records/promotions';
import { isSameId } from '~/core/util/sameId';
import { getMarketing, isExistSomeMarketing, isSoldApart, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import type { ButtonAction, ChooserButton } from '../sheet/BuyButtons';
import { appointmentPause, isBuyStatus, presaleByLabel, presaleByRecord, timeOf } from '../spu/phases';
import { numberInputMax, numberInputMin } from './count';
import type { CountedSku, SpecChooseModel } from './model';

/** The data that decides which buttons there are, and their actions. */
export interface Offer {
  model: SpecChooseModel;
  now: number;
  /** "1": the cart changes a line's spec. */
  source?: string;
  /** What opens the chooser: the goods detail's buy bar ("1") or its spec row ("2"), or a list of goods ("3"). */
  openType?: string;
  isList?: boolean;
  /** A single button buys at once, instead of adding to the cart; a list has a second one for it. */
  isPay?: boolean;
  /** Holds "0" when the goods may go into the cart, "1" when they may be bought at once. */
  goodsBuyTypes?: string;
  isDisabledBtn?: boolean;
  isVirtualGoods?: boolean;
  /** The number of coupons that the buyer receives when he buys at once. */
  waitGetLength?: number;
  flashSale?: FlashSaleGoodsVO;
  appointmentSaleVO?: AppointmentSaleVO | null;
  subscriptionFlag?: boolean;
  /** The buyer resells goods. */
  isDistributor?: boolean;
}

const button = (text: string, action: ButtonAction, isOpen: boolean): ChooserButton =>
  isOpen ? { text, action } : { text };

const isCounted = ({ model }: Offer) => (model.goodsInfo?.num ?? 0) > 0;

/** Whether the chosen SKU is for sale and in stock, and the parent has not disabled buying. */
function isBuyable(offer: Offer): boolean {
  const { num = 0, stock = 0, count, vendibility } = offer.model.goodsInfo ?? {};
  const isThere = num > 0 && Math.max(num, count ?? 0) <= stock;
  return isThere && vendibility !== 0 && !offer.isDisabledBtn;
}

const goesToCart = ({ goodsBuyTypes = '' }: Offer) => goodsBuyTypes.includes('0');
const isBoughtAtOnce = ({ goodsBuyTypes = '' }: Offer) => goodsBuyTypes.includes('1');
const isBuyCycle = ({ model }: Offer) => model.goodsInfo?.isBuyCycle === 1;

/** Whether a chosen value does not go with those of the other specs. */
const isChoiceGone = ({ model }: Offer) =>
  model.goodsSpecs.some(({ defaultVal, specDetails }) =>
    specDetails.some(({ specDetailId, disabled }) => disabled && isSameId(specDetailId, defaultVal)),
  );

type Buttons = (offer: Offer) => ChooserButton[];

/** The buttons for each place that opens the chooser. */
interface ButtonSets {
  cart: Buttons;
  goodsList: Buttons;
  goodsDetail: Buttons;
  distributor: Buttons;
  /** Everywhere else. */
  spec: Buttons;
  /** The chooser's parent passes the terms of flash sales, presales and appointments. A list never does. */
  knowsTerms: boolean;
  /** The text of the button for a presale that is running; absent if there is none. */
  presale: (sku: CountedSku, now: number) => string | undefined;
}

const single: Buttons = (offer) => [button('确定', offer.isPay ? 'pay' : 'add', isCounted(offer))];

/** Only the ways to buy that the goods allow. */
const pair: Buttons = (offer) => [
  ...(goesToCart(offer) ? [button('加入购物车', 'add', isBuyable(offer))] : []),
  ...(isBoughtAtOnce(offer) ? [button('立即购买', 'pay', isBuyable(offer))] : []),
];

const distributor: Buttons = (offer) => (offer.openType === '2' ? pair : single)(offer);

/** Goods that are sold for periodic delivery can only be bought in that way. */
const orBuyCycle =
  (others: Buttons): Buttons =>
  (offer) =>
    isBuyCycle(offer) ? [button('周期购', 'buyCycle', isBuyable(offer))] : others(offer);

export const retailButtons: ButtonSets = {
  knowsTerms: true,
  // The button also works while specs are still to be chosen: it then says so.
  cart: orBuyCycle((offer) => [button('确定', 'confirm', !offer.model.goodsInfo || isBuyable(offer))]),
  goodsList: orBuyCycle((offer) =>
    isChoiceGone(offer)
      ? [{ text: '商品无货' }]
      : [
          button('加入购物车', 'add', isBuyable(offer)),
          ...(offer.isPay && isBoughtAtOnce(offer) ? [button('立即购买', 'pay', isBuyable(offer))] : []),
        ],
  ),
  goodsDetail: orBuyCycle((offer) => [button('确定', offer.isPay ? 'pay' : 'add', isBuyable(offer))]),
  distributor,
  spec: orBuyCycle((offer) => [
    ...(offer.isVirtualGoods ? [] : [button('加入购物车', 'add', isBuyable(offer) && goesToCart(offer))]),
    button(offer.waitGetLength ? '领券购买' : '立即购买', 'pay', isBuyable(offer) && isBoughtAtOnce(offer)),
  ]),
  presale: (sku, now) =>
    sku.isBuyCycle === 1
      ? undefined
      : presaleByLabel(getMarketing(sku.marketingPluginLabels, MarketingTypeEnum.Presale), now),
};

/** The buttons for goods that distributors resell. */
export const distributionButtons: ButtonSets = {
  knowsTerms: false,
  cart: (offer) => [button('确定', 'confirm', isCounted(offer))],
  goodsList: (offer) => [button('加入购物车', 'add', isBuyable(offer))],
  goodsDetail: single,
  distributor,
  spec: pair,
  presale: (sku, now) => presaleByRecord(sku.bookingSaleVO, now),
};

const flashSaleButton = (offer: Offer): ChooserButton => {
  const { model, flashSale } = offer;
  // The pieces left may be fewer than the smallest count that is sold.
  if (numberInputMax(model, flashSale) < numberInputMin(model, flashSale)) return { text: '已抢完' };
  const isComplete = model.goodsSpecs.every(({ defaultVal }) => defaultVal !== null);
  return button('立即抢购', 'pay', isComplete && isCounted(offer));
};

const appointmentButton = (offer: Offer, sale: AppointmentSaleVO): ChooserButton => {
  const phase = isBuyStatus(sale, offer.now);
  if (phase === '抢购中') return button('立即抢购', 'pay', isCounted(offer));
  if (phase === '预约中') return offer.subscriptionFlag ? { text: '已预约' } : { text: '立即预约', action: 'pay' };
  const startsAt = timeOf(sale.snapUpStartTime);
  return startsAt > offer.now ? { text: '后开抢', startsAt } : { text: appointmentPause(sale, offer.now) };
};

export function buttonsOf(offer: Offer, sets: ButtonSets): ChooserButton[] {
  const { model, source, openType, appointmentSaleVO } = offer;
  const sku = model.goodsInfo;
  const isListed = offer.isList || openType === '3';
  // The button opens the goods' page, which shows the terms.
  if ((isListed || !sets.knowsTerms) && isSoldApart(sku?.marketingPluginLabels))
    return [button('立即购买', 'pay', isBuyable(offer))];
  if (source === '1') return sets.cart(offer);
  if (isListed) return sets.goodsList(offer);
  if (offer.flashSale) return [flashSaleButton(offer)];
  // Presales and appointments don't apply to goods that are paid with points.
  if (sku && !sku.buyPoint) {
    const presale = sets.presale(sku, offer.now);
    if (presale) return [{ text: presale, action: 'pay' }];
    if (appointmentSaleVO?.id && !isBuyCycle(offer)) return [appointmentButton(offer, appointmentSaleVO)];
  }
  const isResold = isExistSomeMarketing(sku?.marketingPluginLabels, [MarketingTypeEnum.Distribution]);
  if (openType && offer.isDistributor && isResold) return sets.distributor(offer);
  return (openType === '1' ? sets.goodsDetail : sets.spec)(offer);
}
