import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { CouponLevels, ExchangeLevels, GiftLevels } from '~/tykit/biz/goods/detail/PromotionLevels';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import type { ActivityStore } from './store';

const { FullGift, FullCoupon, Preferential } = MarketingTypeEnum;

const openGift = (skuId: string) => msg.emit('router: push', { routeName: 'GoodsDetail', skuId });
const openCoupon = (couponId: string) => msg.emit('router: goToNext', { routeName: 'CouponDetail', couponId });

/** The gifts and offers of the promotion by level. The buyer chooses among them in the cart. */
export const OfferSheet = Relax<ActivityStore>()(
  ['isOfferOpen', 'marketing', 'calc', 'changeOffer'],
  ({ relaxProps: { isOfferOpen, marketing = {}, calc = {}, changeOffer } }) => {
    if (!isOfferOpen) return null;
    const panel = { onClose: changeOffer, style: { backgroundColor: look.card } };
    switch (marketing.marketingType) {
      case FullGift:
        return (
          <BottomPanel {...panel} title="查看赠品">
            <GiftLevels
              levels={marketing.fullGiftLevelList ?? []}
              gifts={calc.giftGoodsInfoResponse?.goodsInfos ?? []}
              onOpen={openGift}
            />
          </BottomPanel>
        );
      case Preferential:
        return (
          <BottomPanel {...panel} title="换购商品">
            <ExchangeLevels
              levels={calc.preferentialLevelList ?? []}
              goods={calc.preferentialGoodsInfoResponse?.goodsInfos ?? []}
            />
          </BottomPanel>
        );
      case FullCoupon:
        return (
          <BottomPanel {...panel} title="查看优惠券">
            <CouponLevels
              levels={marketing.fullReturnLevelList ?? []}
              coupons={marketing.returnList ?? []}
              storeName={marketing.storeName}
              onOpen={openCoupon}
            />
          </BottomPanel>
        );
      default:
        return null;
    }
  },
);
