import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { CouponInfoVO } from '~/api/records/coupons';
import type { DetailedSku } from '~/api/records/goods';
import type { FullCouponLevel, GiftLevel, PreferentialLevel } from '~/api/records/promotions';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { CouponInfoCard } from '~/tykit/biz/coupon/CouponInfoCard';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { OfferedGoods } from './OfferedGoods';

/** "满299元" or "满3件". */
export const threshold = ({ fullAmount, fullCount }: GiftLevel): string =>
  fullAmount ? `满${fullAmount}元` : `满${fullCount}件`;
/** How many of a level's offers the buyer may take. */
const share = (choosesOne?: number): string => (choosesOne ? '1种' : '全部');

/** If several levels offer the same SKU, the list holds it several times. */
const named = (skus: readonly DetailedSku[], id: Id) => skus.find(({ goodsInfoId }) => isSameId(goodsInfoId, id));

interface GiftLevelsProps {
  levels: readonly GiftLevel[];
  gifts: readonly DetailedSku[];
  onOpen: (skuId: string) => void;
}

/** The levels of a promotion, with their gifts. */
export const GiftLevels = ({ levels, gifts, onOpen }: GiftLevelsProps) =>
  levels.map((level, at) => (
    <Level key={level.giftLevelId ?? at} title={`${threshold(level)}可获以下赠品，可选${share(level.giftType)}`}>
      {level.fullGiftDetailList?.map(({ productId, productNum }) => {
        const gift = named(gifts, productId);
        return (
          gift && (
            <OfferedGoods key={productId} sku={gift} count={productNum} onPress={() => onOpen(gift.goodsInfoId)}>
              <Price price={0} />
            </OfferedGoods>
          )
        );
      })}
    </Level>
  ));

interface ExchangeLevelsProps {
  levels: readonly PreferentialLevel[];
  goods: readonly DetailedSku[];
  onOpen?: (skuId: string) => void;
}

/** The levels of a mark-up purchase, with the goods that can be bought at a special price. */
export const ExchangeLevels = ({ levels, goods, onOpen }: ExchangeLevelsProps) =>
  levels.map((level, at) => (
    <Level
      key={level.preferentialLevelId ?? at}
      title={`${threshold(level)}可享受以下商品换购，可选${share(level.preferentialType)}`}
    >
      {level.preferentialDetailList?.map(({ goodsInfoId, preferentialAmount = 0 }) => {
        const sku = named(goods, goodsInfoId);
        return (
          sku && (
            <OfferedGoods key={goodsInfoId} sku={sku} onPress={onOpen && (() => onOpen(goodsInfoId))}>
              <Price
                isPreferential
                price={preferentialAmount}
                linePrice={getLinePrice(preferentialAmount, sku.marketPrice, sku.linePrice)}
              />
            </OfferedGoods>
          )
        );
      })}
    </Level>
  ));

interface CouponLevelsProps {
  levels: readonly FullCouponLevel[];
  coupons: readonly CouponInfoVO[];
  /** The store of the promotion. */
  storeName?: string;
  onOpen?: (couponId: string) => void;
}

/** The levels of a promotion, with the coupons that it returns. */
export const CouponLevels = ({ levels, coupons, storeName, onOpen }: CouponLevelsProps) =>
  levels.map((level, at) => (
    <Level key={level.giftLevelId ?? at} title={`满${level.fullAmount}元可获以下优惠券`} ground={look.ground}>
      {level.fullReturnDetailList?.map(({ couponId }) => {
        const coupon = coupons.find((one) => isSameId(one.couponId, couponId));
        return (
          coupon && (
            <CouponInfoCard
              key={couponId}
              coupon={coupon}
              storeName={storeName}
              onPress={onOpen && (() => onOpen(couponId))}
            />
          )
        );
      })}
    </Level>
  ));

interface LevelProps {
  title: string;
  /** The background. Coupons already have the theme's light tone, so they need another one. */
  ground?: string;
  children: ReactNode;
}
const Level = ({ title, ground = theme.getCurrentBackgroundAlpha(), children }: LevelProps) => (
  <View style={[styles.level, { backgroundColor: ground }]}>
    <Text style={{ fontSize: 12, fontWeight: '500' }}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  level: { padding: 10, gap: 10, borderRadius: look.radius },
});
