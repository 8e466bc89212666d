import { useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import { alertFailure, isAnswered, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { openCart } from '~/tykit/biz/cart/openCart';
import { GoodsRow, type Line, linesOf } from '~/tykit/biz/checkout/GoodsLines';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';

const PICKED_UP = 1;
const SENT_APART = 2;

/** All goods of one store in the order that is being confirmed, or those that reach the buyer in one way. */
export default function GoodsBill({ route }: ScreenProps<'GoodsBill'>) {
  const { storeId, deliveryType } = route.params;
  const [lines, setLines] = useState<readonly Line[]>();
  const [isPeriodic, setPeriodic] = useState(false);
  const [isFailed, setFailed] = useState(false);

  const load = useCallback(async () => {
    setFailed(false);
    const answer = await ask('GET /optimization/trade/purchase');
    if (!succeeded(answer)) {
      setFailed(true);
      return isAnswered(answer) ? alertFailure(answer, openCart) : undefined;
    }
    const { tradeConfirmItems = [], orderTagVO } = answer.context;
    const store = tradeConfirmItems.find(({ supplier }) => String(supplier.storeId) === String(storeId));
    const isWanted = ({ providerId, isGift, isPreferential }: Line) => {
      if (isGift || isPreferential) return true;
      if (deliveryType === PICKED_UP) return !providerId;
      return deliveryType !== SENT_APART || Boolean(providerId);
    };
    setPeriodic(Boolean(orderTagVO?.buyCycleFlag));
    setLines(store ? linesOf(store).filter(isWanted) : []);
  }, [storeId, deliveryType]);
  useEffect(() => void load(), [load]);

  const body = () => {
    if (isFailed) return <LoadFailed onRetry={() => void load()} />;
    if (!lines) return <Loading />;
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
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="商品清单" />
      {body()}
    </View>
  );
}
