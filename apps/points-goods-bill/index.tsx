import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { isDecided, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { OrderSkuList, orderSkuOf } from '~/tykit/biz/orders/OrderSkuList';
import { Alert } from '~/tykit/modal/alerts';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The goods of a points order that is being confirmed. */
export default function PointsGoodsBill({ route }: ScreenProps<'PointsGoodsBill'>) {
  const { params: body = { pointsGoodsId: '', num: 0 } } = route.params;
  const load = async () => {
    const answer = await ask('POST /pointsTrade/getExchangeItem', { body });
    if (!succeeded(answer) && isDecided(answer) && !answer.isTold)
      Alert({ text: answer.message, fn: () => msg.emit('router: goToNext', { routeName: 'PointsMall' }) });
    return answer;
  };
  return (
    <LoadedPage title="商品清单" load={load}>
      {({ pointsTradeConfirmItem: { supplier, tradeItem } = {} }) => (
        <ScrollView>
          {tradeItem && <OrderSkuList skus={[orderSkuOf(tradeItem)]} isSelf={supplier?.isSelf} />}
        </ScrollView>
      )}
    </LoadedPage>
  );
}
