import { StyleSheet, View } from 'react-native';
import type { CouponInfoVO } from '~/api/records/coupons';
import { type DetailedSku, type GoodsVO, SaleType } from '~/api/records/goods';
import type { FullCouponLevel, GiftLevel, PreferentialLevel } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { isSameId } from '~/core/util/sameId';
import { type MarketingPluginLabelVO, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { TYkit } from '~/tykit/biz/TYkit';
import { Icon } from '~/tykit/Icon';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { CouponLevels, ExchangeLevels, GiftLevels } from './PromotionLevels';
import { promotionsOfPage, promotionTag } from './promotions';

const { FullGift, FullCoupon, Preferential } = MarketingTypeEnum;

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

/** The panel with all promotions of the displayed goods, and with their gifts, offers and coupons. */
export function GoodsDetailPromotionPopup(props: GoodsDetailPromotionPopupProps) {
  const { visible, goods, goodsInfo, goodsInfos, storeName, onClose } = props;
  const promotions = goods && goodsInfo ? promotionsOfPage(goods, goodsInfo, goodsInfos) : [];
  const ofType = (type: number) => promotions.filter(({ marketingType }) => marketingType === type);
  const ordinary = promotions.filter(
    ({ marketingType }) => marketingType !== FullCoupon && marketingType !== Preferential,
  );
  const isBuyCycle = goodsInfo?.isBuyCycle === 1;
  const isOpen = !isBuyCycle && !TYkit.isVirtualGoods(goods?.goodsType);
  const hasGifts = goods?.saleType !== SaleType.RETAIL || ofType(FullGift).length > 0;

  const go = (run: () => void) => () => {
    onClose();
    run();
  };
  const openGoods = (skuId: string) => go(() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId }))();
  const openCoupon = (couponId: string) =>
    go(() => msg.emit('router: goToNext', { routeName: 'CouponDetail', couponId }))();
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
      {hasGifts && props.giftList.length > 0 && (
        <GiftLevels levels={props.levelList} gifts={props.giftList} onOpen={openGoods} />
      )}
      {ofType(Preferential).map((label) => row(label, true))}
      <ExchangeLevels levels={props.preferentialLevelList} goods={props.preferentialList} onOpen={openGoods} />
      {ofType(FullCoupon).length > 0 && <Note>满返活动可与其他活动叠加</Note>}
      {ofType(FullCoupon).map((label) => (
        <View key={label.marketingId} style={{ gap: look.gap }}>
          {row(label)}
          <CouponLevels
            levels={props.fullCouponLevelList.filter(({ marketingId }) => isSameId(marketingId, label.marketingId))}
            coupons={props.fullCouponList}
            storeName={storeName}
            onOpen={isBuyCycle ? undefined : openCoupon}
          />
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

const styles = StyleSheet.create({
  note: { fontSize: 12, color: look.soft },
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
});
