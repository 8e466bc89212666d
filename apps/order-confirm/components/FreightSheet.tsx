import { ScrollView, StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { addZero } from '../../../core/util/format';
import { cards } from '../../../tykit/biz/checkout/cards';
import { linesOf } from '../../../tykit/biz/checkout/GoodsLines';
import { TYImage } from '../../../tykit/image/TYImage';
import { look } from '../../../tykit/look';
import { Sheet } from '../../../tykit/modal/Sheet';
import { Text } from '../../../tykit/Text';
import { freightListQL } from '../state';
import type { OrderConfirmStore } from '../store';

/** Stores whose delivery would cost nothing if more of their goods were bought, with the goods that count. */
export const FreightSheet = Relax<OrderConfirmStore>()(
  {
    isFreightModalVisible: 'isFreightModalVisible',
    freightList: freightListQL,
    stores: 'stores',
    setFreightModal: noop,
  },
  ({ relaxProps: { isFreightModalVisible, freightList, stores, setFreightModal } }) =>
    isFreightModalVisible && (
      <Sheet visible onDismiss={() => setFreightModal(false)} style={styles.sheet}>
        <Text style={styles.title}>凑单免运费</Text>
        <ScrollView style={{ flexShrink: 1 }} contentContainerStyle={styles.body}>
          {freightList.map(({ storeId, deliveryPrice, freightInfo = [] }) => {
            const store = stores.find(({ supplier }) => String(supplier.storeId) === String(storeId));
            return freightInfo
              .filter(({ collectFlag }) => collectFlag)
              .map(({ freightDescribe, skuIdList = [] }, at) => (
                <View key={`${storeId} ${at}`} style={{ gap: 8 }}>
                  <View style={cards.line}>
                    <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
                      {store?.supplier.storeName}
                    </Text>
                    <Text style={cards.soft}>运费¥{addZero(deliveryPrice)}</Text>
                  </View>
                  <Text style={cards.soft}>{freightDescribe}</Text>
                  <View style={styles.pictures}>
                    {store &&
                      linesOf(store)
                        .filter(({ skuId }) => skuIdList.includes(skuId))
                        .map((line, place) => (
                          <TYImage key={place} src={line.pic} resizeMode="contain" style={styles.picture} />
                        ))}
                  </View>
                </View>
              ));
          })}
        </ScrollView>
      </Sheet>
    ),
);

const styles = StyleSheet.create({
  sheet: { maxHeight: '75%' },
  title: { padding: 14, fontSize: 16, fontWeight: '500', textAlign: 'center' },
  body: { padding: look.edge, paddingBottom: 32, gap: 20 },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
  picture: { width: 56, height: 56, borderRadius: 4, backgroundColor: look.muted },
});
