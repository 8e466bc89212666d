import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PurchaseSnapshot } from '~/api/records/checkout';
import { alertFailure } from '~/core/request/answer';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { isSameId } from '~/core/util/sameId';
import { openCart } from '~/tykit/biz/cart/openCart';
import { storesIn } from '~/tykit/biz/checkout/choices';
import { GoodsRow, type Line, linesOf } from '~/tykit/biz/checkout/GoodsLines';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';

const PICKED_UP = 1;
const SENT_APART = 2;

/** The goods of the order that is being confirmed: of one store, or of one way of delivery. */
export default function GoodsBill({ route }: ScreenProps<'GoodsBill'>) {
  return (
    <LoadedPage
      title="商品清单"
      load={() => ask('GET /optimization/trade/purchase')}
      refused={(answer) => alertFailure(answer, openCart)}
    >
      {(purchase) => <Bill lines={linesIn(purchase, route.params)} isPeriodic={purchase.orderTagVO?.buyCycleFlag} />}
    </LoadedPage>
  );
}

function linesIn(
  purchase: Partial<PurchaseSnapshot>,
  { storeId, deliveryType }: Partial<RouteParams['GoodsBill']>,
): Line[] {
  const store = storesIn(purchase).find(({ supplier }) => isSameId(supplier.storeId, storeId));
  const isWanted = ({ providerId, isGift, isPreferential }: Line) => {
    if (isGift || isPreferential) return true;
    if (deliveryType === PICKED_UP) return !providerId;
    return deliveryType !== SENT_APART || Boolean(providerId);
  };
  return store ? linesOf(store).filter(isWanted) : [];
}

function Bill({ lines, isPeriodic }: { lines: readonly Line[]; isPeriodic?: boolean }) {
  if (!lines.length) return <TYEmpty desc="暂无商品" />;
  return (
    <ScrollView contentContainerStyle={{ padding: look.edge }}>
      <View style={{ paddingVertical: 4, borderRadius: look.radius, backgroundColor: look.card }}>
        {lines.map((line, at) => (
          <GoodsRow key={at} line={line} hidesCount={isPeriodic} />
        ))}
      </View>
    </ScrollView>
  );
}
