import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { getMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Check } from '~/tykit/check/Check';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openLayer } from '../actions/layers';
import { onGoStoreMainClick } from '../actions/open';
import { onCheckStoreClick } from '../actions/selection';
import { cartMain } from '../constant';
import type { GoodsGroup, StoreBlock } from '../rules/blocks';
import { allTickable } from '../rules/workOut';
import { GiftSkuItem } from './GiftSkuItem';
import { SkuItem } from './SkuItem';
import { StoreFreight } from './StoreFreight';
import { StoreMarketingRow } from './StoreMarketingRow';

/** The goods of one store, grouped by promotion. */
export function StoreItem({ store }: { store: StoreBlock }) {
  const { storeId, storeName = '', companyType, goodsGroupList } = store;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <StoreCheck store={store} />
        <Tap label={storeName} reach={8} onPress={() => onGoStoreMainClick(storeId)} style={styles.name}>
          {companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          <Text numberOfLines={1} style={styles.title}>
            {storeName}
          </Text>
          <Icon name="next" size={14} color={look.soft} />
        </Tap>
        <CouponEntry store={store} />
      </View>
      <StoreFreight storeId={storeId} />
      {goodsGroupList.map((group) => (
        <Group key={group.key} group={group} />
      ))}
    </View>
  );
}

function StoreCheck({ store }: { store: StoreBlock }) {
  /** Undefined if the store has nothing to tick. */
  const isTicked = cartMain.use(({ lines, isEdit, checkedIds }) => {
    const all = allTickable([store], lines, isEdit);
    return all.length ? all.every((id) => checkedIds.includes(id)) : undefined;
  });
  return (
    <Check
      label={`选择${store.storeName ?? '店铺'}的商品`}
      accessibilityLabel={AccessibilityLabel.SHOP_CART.STORE_CHECKBOX}
      checked={isTicked}
      disable={isTicked === undefined}
      onCheck={(checked) => onCheckStoreClick(store, checked)}
    />
  );
}

/** Shown if some of the store's goods have coupons. */
function CouponEntry({ store }: { store: StoreBlock }) {
  const lines = cartMain.use((state) => state.lines);
  const isEdit = cartMain.use((state) => state.isEdit);
  const goodsInfoIds = store.goodsGroupList.flatMap((group) => group.goodsInfoIds);
  const hasCoupons = goodsInfoIds.some((id) =>
    getMarketing(lines[id]?.marketingPluginLabelsOrigin, MarketingTypeEnum.Coupon),
  );
  if (!hasCoupons || isEdit) return null;
  const color = theme.getThemeColor();
  return (
    <Tap
      label={`领取${store.storeName}的优惠券`}
      reach={12}
      onPress={() => openLayer({ kind: 'coupon', goodsInfoIds })}
      style={[styles.coupon, { borderColor: color }]}
    >
      <Text style={{ fontSize: 10, color }}>领券</Text>
    </Tap>
  );
}

function Group({ group: { key, marketingInfo, goodsInfoIds } }: { group: GoodsGroup }) {
  // A promotion of several stores has one choice of gifts. Show it only if the goods of this group reach a level.
  const gifts = cartMain.use(
    ({ giftInfosObj, marketingTextObj }) =>
      marketingTextObj[key]?.rule && giftInfosObj[String(marketingInfo?.marketingId)]?.currentGoodsInfos,
  );
  const isEdit = cartMain.use((state) => state.isEdit);
  return (
    <View>
      {marketingInfo && !isEdit && <StoreMarketingRow groupKey={key} marketingInfo={marketingInfo} />}
      {goodsInfoIds.map((id) => (
        <SkuItem key={id} goodsInfoId={id} />
      ))}
      {!isEdit && gifts?.map((gift) => <GiftSkuItem key={gift.goodsInfoId} gift={gift} />)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, paddingBottom: 4, borderRadius: look.radius, backgroundColor: look.card },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 2 },
  title: { flexShrink: 1, fontSize: 15, fontWeight: '500' },
  coupon: { width: 42, height: 18, borderRadius: 9, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
});
