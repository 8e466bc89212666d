import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { Relax } from '~/core/state/store';
import type { StoreBlock } from '~/tykit/biz/checkout/choices';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { KitButton } from '~/tykit/buttons/KitButton';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { OrderConfirmStore } from '../store';

/** The promotions in the order of their rows. */
const names: readonly (readonly [type: number, name: string])[] = [
  [MarketingTypeEnum.FullReduction, '满减'],
  [MarketingTypeEnum.FullFold, '满折'],
  [MarketingTypeEnum.FinalPrice, '一口价'],
  [MarketingTypeEnum.SecondHalfPrice, ''],
  [MarketingTypeEnum.FullGift, '满赠'],
  [MarketingTypeEnum.Preferential, '换购'],
  [MarketingTypeEnum.FullCoupon, '满返'],
];
const placeOf = (type = -1) => names.findIndex(([rowType]) => rowType === type);

/** The promotions of a store's order, with a way to choose gifts. */
export const PromotionRows = Relax<OrderConfirmStore, { store: StoreBlock }>()(
  ['_getMarketingById', 'changeGiftsMask'],
  ({ store: { supplier, tradeConfirmMarketingList = [] }, relaxProps: { _getMarketingById, changeGiftsMask } }) => {
    const chooseGifts = async (marketingId: number, storeId: Id) => {
      if (await _getMarketingById({ marketingId }, storeId)) changeGiftsMask(true);
    };
    return tradeConfirmMarketingList
      .toSorted((a, b) => placeOf(a.marketingType) - placeOf(b.marketingType))
      .map(({ marketingId, marketingType, marketingDesc = '' }) => (
        <View key={marketingId} style={styles.row}>
          <KitLabel name={names[placeOf(marketingType)]?.[1] || marketingDesc.slice(4)} />
          <Text numberOfLines={1} style={styles.text}>
            {marketingDesc}
          </Text>
          {marketingType === MarketingTypeEnum.FullGift && (
            <KitButton size="small" type="light" onPress={() => chooseGifts(marketingId, supplier.storeId)}>
              领取赠品
            </KitButton>
          )}
        </View>
      ));
  },
);

const styles = StyleSheet.create({
  row: { paddingHorizontal: look.edge, paddingVertical: 6, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flex: 1, fontSize: 12 },
});
