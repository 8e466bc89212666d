import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { alertFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { OrderSkuList, orderSkuOf } from '~/tykit/biz/orders/OrderSkuList';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const toMall = () => msg.emit('router: goToNext', { routeName: 'PointsMall' });

/** The goods of a points order that is being confirmed. */
export default function PointsGoodsBill({ route }: ScreenProps<'PointsGoodsBill'>) {
  const { params: body = { pointsGoodsId: '', num: 0 } } = route.params;
  return (
    <LoadedPage
      title="商品清单"
      load={() => ask('POST /pointsTrade/getExchangeItem', { body })}
      refused={(answer) => alertFailure(answer, toMall)}
    >
      {({ pointsTradeConfirmItem: { supplier, tradeItem } = {} }) => (
        <ScrollView>
          {tradeItem && <OrderSkuList skus={[orderSkuOf(tradeItem)]} isSelf={supplier?.isSelf} />}
        </ScrollView>
      )}
    </LoadedPage>
  );
}
