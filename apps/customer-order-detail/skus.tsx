import { ScrollView, View } from 'react-native';
import { ask } from '../../api/ask';
import type { ScreenProps } from '../../core/routes';
import { OrderSkuList } from '../../tykit/biz/orders/OrderSkuList';
import { GiftList } from '../../tykit/biz/price/GiftList';
import { look } from '../../tykit/look';
import { LoadedPage } from '../../tykit/page/LoadedPage';

/** Every line of an order that a distributor has brought in, with what he earns by it. */
export default function CustomerOrderDetailSkus({ route }: ScreenProps<'CustomerOrderDetailSkus'>) {
  const { tId: tid = '' } = route.params;
  return (
    <LoadedPage title="商品清单" load={() => ask('GET /trade/distribute/:tid', { tid })}>
      {({ tradeItems = [], gifts = [] }) => (
        <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
          <OrderSkuList
            rebate
            skus={tradeItems.map((line) => ({
              id: line.skuId,
              name: line.skuName,
              img: line.pic,
              spec: line.specDetails,
              price: line.levelPrice ?? line.price,
              num: line.num,
              unit: line.unit,
              distributionCommission: line.distributionCommission,
            }))}
            listStyle={{ marginTop: 0 }}
          />
          {gifts.length > 0 && (
            <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
              <GiftList gifts={gifts} />
            </View>
          )}
        </ScrollView>
      )}
    </LoadedPage>
  );
}
