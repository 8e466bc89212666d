import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { GoodsBill } from '~/tykit/biz/orders/GoodsBill';
import { levelPrice, orderSkuOf } from '~/tykit/biz/orders/OrderSkuList';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** All lines of an order that a distributor has brought in, with his commission. */
export default function CustomerOrderDetailSkus({ route }: ScreenProps<'CustomerOrderDetailSkus'>) {
  const { tId: tid = '' } = route.params;
  return (
    <LoadedPage title="商品清单" load={() => ask('GET /trade/distribute/:tid', { tid })}>
      {({ tradeItems = [], gifts = [] }) => (
        <GoodsBill
          rebate
          gifts={gifts}
          skus={tradeItems.map((line) => ({
            ...orderSkuOf(line),
            price: levelPrice(line),
            distributionCommission: line.distributionCommission,
          }))}
        />
      )}
    </LoadedPage>
  );
}
