import { ScrollView, View } from 'react-native';
import { ask } from '../../api/ask';
import { msg } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import type { ScreenProps } from '../../core/routes';
import { OrderSkuList, orderSkuOf } from '../../tykit/biz/orders/OrderSkuList';
import { GiftList } from '../../tykit/biz/price/GiftList';
import { look } from '../../tykit/look';
import { LoadedPage } from '../../tykit/page/LoadedPage';

/** Every line of an order, and the gifts that came with it. */
export default function OrderDetailSkus({ route }: ScreenProps<'OrderDetailSkus'>) {
  const { tId: tid = '' } = route.params;
  const load = async () => {
    const answer = await ask('GET /trade/:tid', { tid });
    if (succeeded(answer)) msg.emit('order:refresh');
    return answer;
  };
  return (
    <LoadedPage title="商品清单" load={load}>
      {({ tradeItems = [], gifts = [], supplier }) => (
        <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
          <OrderSkuList skus={tradeItems.map(orderSkuOf)} isSelf={supplier?.isSelf} listStyle={{ marginTop: 0 }} />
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
