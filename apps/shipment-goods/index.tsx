import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ShippingItemVO } from '~/api/records/trade';
import type { ScreenProps } from '~/core/routes';
import { type OrderSku, OrderSkuList } from '~/tykit/biz/orders/OrderSkuList';
import { ParcelFacts } from '~/tykit/biz/orders/ParcelFacts';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const skuOf = ({ skuId, pic, specDetails, unit, ...item }: ShippingItemVO): OrderSku => ({
  id: skuId,
  name: item.itemName ?? item.skuName,
  img: pic,
  spec: specDetails,
  num: item.itemNum ?? item.num,
  unit,
});

/** The goods of one parcel. */
export default function ShipmentGoods({ route }: ScreenProps<'ShipmentGoods'>) {
  const { tid = '', deliverId = '', type = 0 } = route.params;
  return (
    <LoadedPage
      title="发货商品"
      load={() => ask('GET /trade/shipments/:tid/:deliverId/:type', { tid, deliverId, type })}
    >
      {({ deliverTime, logistics = {}, shippingItems = [], preferentialItemList = [], giftItemList = [] }) => {
        const { logisticCompanyName: company, logisticNo: waybill } = logistics;
        return (
          <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
            {company && waybill ? (
              <ParcelFacts deliverDay={deliverTime?.split(' ')[0]} company={company} waybill={waybill} />
            ) : null}
            <OrderSkuList skus={shippingItems.map(skuOf)} />
            <Extras items={preferentialItemList} isPreferential />
            <Extras items={giftItemList} />
          </ScrollView>
        );
      }}
    </LoadedPage>
  );
}

const Extras = ({ items, isPreferential }: { items: readonly ShippingItemVO[]; isPreferential?: boolean }) =>
  items.length > 0 && (
    <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
      <GiftList gifts={items} shipMode isPreferential={isPreferential} />
    </View>
  );
