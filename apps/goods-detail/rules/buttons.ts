import { SaleType } from '~/api/records/goods';
import type { Time } from '~/api/records/promotions';
import { appointmentPause, isBuyStatus, presaleByRecord, timeOf } from '~/tykit/biz/choose/spu/phases';
import { statusTexts } from '~/tykit/biz/goods/StatusCover';
import { isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { TYkit } from '~/tykit/biz/TYkit';
import type { DetailState } from '../state';
import { afterRush } from './rush';

/**
 * The effect of a tap: it opens the chooser to add, to buy, to make an appointment or to exchange points; or it offers
 * other goods or other addresses, where the goods aren't available at the address.
 */
export type BarAction = 'add' | 'buy' | 'rush' | 'exchange' | 'buyCycle' | 'otherGoods' | 'otherAddress';

export interface BarButton {
  text: string;
  /** A button without an action can't be pressed. */
  action?: BarAction;
  /** The less prominent one of two buttons. */
  isOutline?: boolean;
  /** Drawn like a disabled button. */
  isGrey?: boolean;
  /** The button counts down to this time, in front of its text. */
  startsAt?: Time;
}

const { FlashSale, SnapUp, Distribution } = MarketingTypeEnum;

const button = (text: string, action: BarAction, isOpen: boolean): BarButton =>
  isOpen ? { text, action } : { text, isGrey: true };

/** The goods can't be bought at present by any customer. */
const isBlocked = ({ isItInvalid, goodsInfo }: DetailState): boolean => {
  const { addedFlag, vendibility, goodsStatus = 0 } = goodsInfo ?? {};
  return isItInvalid || addedFlag === 0 || vendibility === 0 || (goodsStatus !== 0 && goodsStatus !== 1);
};

/** The reason why no customer can buy the goods at present, worded as in the cart. */
export function whyBlocked(state: DetailState): string | undefined {
  const { addedFlag, vendibility, goodsStatus } = state.goodsInfo ?? {};
  // If the goods aren't available at the address, the address row already says so.
  if (!isBlocked(state) || state.isShowTips === 1) return undefined;
  return statusTexts[addedFlag === 0 ? 2 : vendibility === 0 ? 3 : goodsStatus || 1];
}

/** The buttons of goods outside of any activity. */
function ordinaryButtons(state: DetailState): BarButton[] {
  const { goods = { goodsId: '' }, goodsInfo, goodsSpecs, isShowTips, pointsGoodsId, waitGetLength } = state;
  const { goodsBuyTypes = '', saleType, singleSpecFlag, goodsType } = goods;
  const isOpen = !isBlocked(state);
  const isVirtual = TYkit.isVirtualGoods(goodsType);
  const [goesToCart, isBoughtAtOnce] = [goodsBuyTypes.includes('0'), goodsBuyTypes.includes('1')];
  const buyText = waitGetLength > 0 ? '领券购买' : '立即购买';
  const labels = goodsInfo?.marketingPluginLabels;

  const isResold = state.isDistributor && !pointsGoodsId && isExistSomeMarketing(labels, [Distribution]);
  if (isResold && goesToCart) {
    return [
      ...(isVirtual ? [] : [{ ...button('加入购物车', 'add', isOpen), isOutline: true }]),
      ...(isBoughtAtOnce ? [button(buyText, 'buy', isOpen)] : []),
    ];
  }

  if (goodsInfo && afterRush(goodsInfo, state) === 'gone') return [{ text: '已抢完', isGrey: true }];

  if (isShowTips === 1) {
    return goodsSpecs.length
      ? [{ text: '看看其他商品', action: 'otherGoods', isOutline: true }]
      : [{ text: '地区无货', action: 'otherAddress', isGrey: true }];
  }
  if (isShowTips !== 0 && isShowTips !== 2) return [];
  const startSaleNum = goodsInfo?.startSaleNum ?? 0;
  const hasBuyButton =
    singleSpecFlag || (goodsBuyTypes && saleType === SaleType.RETAIL) || saleType === SaleType.WHOLESALE;
  return [
    ...(isVirtual || !goodsBuyTypes ? [] : [{ ...button('加入购物车', 'add', isOpen && goesToCart), isOutline: true }]),
    ...(hasBuyButton
      ? [button(startSaleNum > 1 ? `${startSaleNum}件起售` : buyText, 'buy', isOpen && isBoughtAtOnce)]
      : []),
  ];
}

/** The buttons for the goods on show, at the time `now`. */
export function barButtons(state: DetailState, now: number): BarButton[] {
  const { goodsInfo, pointsGoodsId, appointmentSaleVO, bookingSaleVO, isShowTips } = state;
  if (!goodsInfo) return [];
  const isOpen = !isBlocked(state);
  if (pointsGoodsId) return [button('立即兑换', 'exchange', isOpen)];
  if (isShowTips === 1) return ordinaryButtons(state);
  if (goodsInfo.isBuyCycle === 1) return [button('周期购', 'buyCycle', isOpen)];
  if (goodsInfo.buyPoint) return ordinaryButtons(state);
  const presale = presaleByRecord(bookingSaleVO, now);
  if (presale) return [button(presale, 'buy', isOpen)];
  if (appointmentSaleVO?.id) {
    const status = isBuyStatus(appointmentSaleVO, now);
    if (status === '抢购中') return [button('立即抢购', 'buy', isOpen)];
    if (status === '预约中')
      return [button(state.subscriptionFlag ? '已预约' : '立即预约', 'buy', isOpen && !state.subscriptionFlag)];
    const startsAt = appointmentSaleVO.snapUpStartTime;
    return [
      timeOf(startsAt) > now
        ? { text: '后开抢', isGrey: true, startsAt }
        : { text: appointmentPause(appointmentSaleVO, now), isGrey: true },
    ];
  }
  // Until the activity has loaded, the labels decide: they are mostly right, so the button seldom changes.
  const isRush = state.areSalesKnown
    ? state.flashsaleGoodsFlag || state.snapUpGoodsFlag
    : isExistSomeMarketing(goodsInfo.marketingPluginLabels, [FlashSale, SnapUp]);
  if (isRush) return [button('立即抢购', 'rush', isOpen)];
  return ordinaryButtons(state);
}
