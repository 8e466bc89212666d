import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '../../../../api/records/coupons';
import type { DetailedSku, GoodsVO } from '../../../../api/records/goods';
import type { FullCouponLevel, GiftLevel, PreferentialLevel } from '../../../../api/records/promotions';
import { msg } from '../../../../core/msg';
import { theme } from '../../../../core/theme';
import { Icon } from '../../../Icon';
import { KitLabel } from '../../../labels/KitLabel';
import { look } from '../../../look';
import { BottomPanel } from '../../../modal/BottomPanel';
import { Tap } from '../../../Tap';
import { Text } from '../../../Text';
import { CouponInfoCard } from '../../coupon/CouponInfoCard';
import { type MarketingPluginLabelVO, MarketingTypeEnum } from '../../price/marketing';
import { Price } from '../../price/Price';
import { getLinePrice } from '../../price/prices';
import { TYkit } from '../../TYkit';
import { OfferedGoods } from './OfferedGoods';
import { promotionsOfPage, promotionTag } from './promotions';

const { FullGift, FullCoupon, Preferential } = MarketingTypeEnum;
const RETAIL = 1;

interface GoodsDetailPromotionPopupProps {
  visible: boolean;
  goods?: GoodsVO;
  goodsInfo?: DetailedSku;
  goodsInfos: readonly DetailedSku[];
  storeName?: string;
  levelList: readonly GiftLevel[];
  giftList: readonly DetailedSku[];
  preferentialLevelList: readonly PreferentialLevel[];
  preferentialList: readonly DetailedSku[];
  fullCouponLevelList: readonly FullCouponLevel[];
  fullCouponList: readonly CouponInfoVO[];
  onClose: () => void;
}

/** "满299元" or "满3件". */
const threshold = ({ fullAmount, fullCount }: GiftLevel): string =>
  fullAmount ? `满${fullAmount}元` : `满${fullCount}件`;
/** How much of a level the buyer may take. */
const share = (choosesOne?: number): string => (choosesOne ? '1种' : '全部');

const isSame = (a: unknown, b: unknown) => String(a) === String(b);
/** A SKU that several levels offer stands in the list as often. */
const named = (skus: readonly DetailedSku[], id: unknown) => skus.find(({ goodsInfoId }) => isSame(goodsInfoId, id));

/** Every promotion of the goods on show, with what it gives. */
export function GoodsDetailPromotionPopup(props: GoodsDetailPromotionPopupProps) {
  const { visible, goods, goodsInfo, goodsInfos, storeName, onClose } = props;
  const promotions = goods && goodsInfo ? promotionsOfPage(goods, goodsInfo, goodsInfos) : [];
  const ofType = (type: number) => promotions.filter(({ marketingType }) => marketingType === type);
  const ordinary = promotions.filter(
    ({ marketingType }) => marketingType !== FullCoupon && marketingType !== Preferential,
  );
  const isBuyCycle = goodsInfo?.isBuyCycle === 1;
  const isOpen = !isBuyCycle && !TYkit.isVirtualGoods(goods?.goodsType);
  const hasGifts = goods?.saleType !== RETAIL || ofType(FullGift).length > 0;

  const go = (run: () => void) => () => {
    onClose();
    run();
  };
  const openGoods = (skuId: string) => go(() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId }));
  const row = (label: MarketingPluginLabelVO, leads = isOpen) => (
    <Promotion
      key={label.marketingId}
      label={label}
      onPress={
        leads && !isBuyCycle
          ? go(() => msg.emit('router: goToNext', { routeName: 'GoodsListPromotion', mid: label.marketingId ?? '' }))
          : undefined
      }
    />
  );

  return (
    <BottomPanel visible={visible} title="查看促销" onClose={onClose} style={{ backgroundColor: look.card }}>
      {ordinary.length > 0 && (
        <>
          {goodsInfo?.marketingPluginLabels?.length ? <Note>促销活动仅可任选其一</Note> : null}
          {ordinary.map((label) => row(label))}
        </>
      )}
      {hasGifts &&
        props.giftList.length > 0 &&
        props.levelList.map((level, at) => (
          <Level key={level.giftLevelId ?? at} title={`${threshold(level)}可获以下赠品，可选${share(level.giftType)}`}>
            {level.fullGiftDetailList?.map(({ productId, productNum }) => {
              const gift = named(props.giftList, productId);
              return (
                gift && (
                  <OfferedGoods key={productId} sku={gift} count={productNum} onPress={openGoods(gift.goodsInfoId)}>
                    <Price price={0} />
                  </OfferedGoods>
                )
              );
            })}
          </Level>
        ))}
      {ofType(Preferential).map((label) => row(label, true))}
      {props.preferentialLevelList.map((level, at) => (
        <Level
          key={level.preferentialLevelId ?? at}
          title={`${threshold(level)}可享受以下商品换购，可选${share(level.preferentialType)}`}
        >
          {level.preferentialDetailList?.map(({ goodsInfoId, preferentialAmount = 0 }) => {
            const sku = named(props.preferentialList, goodsInfoId);
            return (
              sku && (
                <OfferedGoods key={goodsInfoId} sku={sku} onPress={openGoods(goodsInfoId)}>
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
      ))}
      {ofType(FullCoupon).length > 0 && <Note>满返活动可与其他活动叠加</Note>}
      {ofType(FullCoupon).map((label) => (
        <View key={label.marketingId} style={{ gap: look.gap }}>
          {row(label)}
          {props.fullCouponLevelList
            .filter(({ marketingId }) => isSame(marketingId, label.marketingId))
            .map((level, at) => (
              <Level key={level.giftLevelId ?? at} title={`满${level.fullAmount}元可获以下优惠券`}>
                {props.fullCouponList
                  .filter(({ couponId }) => level.fullReturnDetailList?.some((one) => isSame(one.couponId, couponId)))
                  .map((coupon) => (
                    <CouponInfoCard
                      key={coupon.couponId}
                      coupon={coupon}
                      storeName={storeName}
                      onPress={
                        isBuyCycle
                          ? undefined
                          : go(() =>
                              msg.emit('router: goToNext', {
                                routeName: 'CouponDetail',
                                couponId: coupon.couponId ?? '',
                              }),
                            )
                      }
                    />
                  ))}
              </Level>
            ))}
        </View>
      ))}
    </BottomPanel>
  );
}

const Note = ({ children }: { children: string }) => <Text style={styles.note}>{children}</Text>;

function Promotion({ label, onPress }: { label: MarketingPluginLabelVO; onPress?: () => void }) {
  return (
    <Tap label={label.marketingDesc ?? ''} disabled={!onPress} onPress={onPress} style={styles.row}>
      <KitLabel name={promotionTag(label)} />
      <Text style={{ flex: 1 }}>{label.marketingDesc}</Text>
      {onPress && <Icon name="next" size={16} color={look.soft} />}
    </Tap>
  );
}

const Level = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={[styles.level, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
    <Text style={{ fontSize: 12, fontWeight: '500' }}>{title}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  note: { fontSize: 12, color: look.soft },
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  level: { padding: 10, gap: 10, borderRadius: look.radius },
});
