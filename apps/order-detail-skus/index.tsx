import { ScrollView, View } from 'react-native';
import { ask } from '../../api/ask';
import type { TradeItemVO } from '../../api/records/trade';
import { msg } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import type { ScreenProps } from '../../core/routes';
import { type OrderSku, OrderSkuList } from '../../tykit/biz/orders/OrderSkuList';
import { GiftList } from '../../tykit/biz/price/GiftList';
import { look } from '../../tykit/look';
import { LoadedPage } from '../../tykit/page/LoadedPage';

/** Goods of a sale with a price of its own show what was paid, all others what they cost at the buyer's level. */
const skuOf = (line: TradeItemVO): OrderSku => ({
  id: line.skuId,
  name: line.skuName,
  img: line.pic,
  spec: line.specDetails,
  price: line.isFlashSaleGoods || line.isAppointmentSaleGoods ? line.price : (line.levelPrice ?? line.price),
  num: line.num,
  unit: line.unit,
});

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
          <OrderSkuList skus={tradeItems.map(skuOf)} isSelf={supplier?.isSelf} listStyle={{ marginTop: 0 }} />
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
