import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { addZero } from '~/core/util/format';
import { isSameId } from '~/core/util/sameId';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { linesOf } from '~/tykit/biz/checkout/GoodsLines';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';
import { freightListQL } from '../state';
import type { OrderConfirmStore } from '../store';

/** Stores that would deliver free of charge for a larger order, with links to more of their goods. */
export const FreightSheet = Relax<OrderConfirmStore>()(
  ['isFreightModalVisible', 'stores', 'setFreightModal', 'collect', { freightList: freightListQL }],
  ({ relaxProps: { isFreightModalVisible, freightList, stores, setFreightModal, collect } }) =>
    isFreightModalVisible && (
      <BottomPanel title="凑单免运费" onClose={() => setFreightModal(false)}>
        {freightList.map(({ storeId, deliveryPrice, freightInfo = [] }) => {
          const store = stores.find(({ supplier }) => isSameId(supplier.storeId, storeId));
          return freightInfo
            .filter(({ collectFlag }) => collectFlag)
            .map((rule, at) => (
              <View key={`${storeId} ${at}`} style={styles.rule}>
                <View style={checkoutCards.line}>
                  <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
                    {store?.supplier.storeName}
                  </Text>
                  <Text style={checkoutCards.soft}>运费¥{addZero(deliveryPrice)}</Text>
                </View>
                <View style={styles.pictures}>
                  {store &&
                    linesOf(store)
                      .filter(({ skuId }) => rule.skuIdList?.includes(skuId))
                      .map((line, place) => (
                        <TYImage key={place} src={line.pic} resizeMode="contain" style={styles.picture} />
                      ))}
                </View>
                <View style={checkoutCards.line}>
                  <Text style={[checkoutCards.soft, { flex: 1 }]}>{rule.freightDescribe}</Text>
                  <KitButton size="small" type="primaryLine" onPress={() => collect(storeId, rule)}>
                    选购商品
                  </KitButton>
                </View>
              </View>
            ));
        })}
      </BottomPanel>
    ),
);

const styles = StyleSheet.create({
  rule: { padding: look.edge, gap: 10, borderRadius: look.radius, backgroundColor: look.card },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
  picture: { width: 56, height: 56, borderRadius: 4, backgroundColor: look.muted },
});
