import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { OrderSkuList } from '~/tykit/biz/orders/OrderSkuList';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { returnedSkus } from '~/tykit/biz/returns/returned';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** All goods of a return, including gifts. */
export default function ReturnDetailSkus({ route }: ScreenProps<'ReturnDetailSkus'>) {
  const { rid = '' } = route.params;
  return (
    <LoadedPage title="退货商品清单" load={() => ask('POST /return/:rid', { rid })}>
      {(detail) => (
        <ScrollView>
          <OrderSkuList skus={returnedSkus(detail)} returnTag={detail.returnTag} />
          <GiftList gifts={detail.returnGifts ?? []} />
          <GiftList gifts={detail.returnPreferential ?? []} isPreferential />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
