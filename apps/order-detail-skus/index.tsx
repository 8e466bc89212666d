import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { GoodsBill } from '~/tykit/biz/orders/GoodsBill';
import { orderSkuOf } from '~/tykit/biz/orders/OrderSkuList';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** All lines of an order, including its gifts. */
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
        <GoodsBill skus={tradeItems.map(orderSkuOf)} gifts={gifts} isSelf={supplier?.isSelf} />
      )}
    </LoadedPage>
  );
}
