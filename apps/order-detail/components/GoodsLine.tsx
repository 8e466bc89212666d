import { StyleSheet, View } from 'react-native';
import { msg, tip } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { listedPrice } from '~/tykit/biz/orders/OrderSkuList';
import { openVirtualReturn } from '~/tykit/biz/orders/open';
import { Price } from '~/tykit/biz/price/Price';
import { KitButton } from '~/tykit/buttons/KitButton';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { cards } from '~/tykit/cards';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type DetailLine, type DetailOrder, type LineOperation, lineOperations } from '../lines';
import type { OrderDetailStore } from '../store';

const BLUE = { labelStyle: { color: '#FFFFFF' }, gradual: gradient('#5CB8FF', '#3D7EFF') };

interface GoodsLineProps {
  order: DetailOrder;
  line: DetailLine;
  /** A supplier delivers the line, although the rest of the order is picked up. */
  isSent?: boolean;
}

/** A line of the order, with its own buttons. */
export const GoodsLine = Relax<OrderDetailStore, GoodsLineProps>()(
  ['communityOrder', 'batchAdd', 'returnSkuSecond'],
  ({ order, line, isSent, relaxProps: { communityOrder, batchAdd, returnSkuSecond } }) => {
    const { skuId, isGift, isPreferential, rids = [] } = line;
    const giveBack = () => {
      if (openVirtualReturn(order)) return undefined;
      if (!(Number(line.canReturnNum ?? 0) > 0)) return tip('无可退商品');
      if (order.orderTag?.buyCycleFlag) return returnSkuSecond(line);
      return msg.emit('router: goToNext', { routeName: 'ReturnFirstStep', tid: order.id, skuId });
    };
    const showReturns = () =>
      rids.length === 1
        ? msg.emit('router: goToNext', { routeName: 'ReturnDetail', rid: rids[0] ?? '' })
        : msg.emit('router: goToNext', { routeName: 'RefundList', rids });
    const actions: Record<LineOperation, () => unknown> = {
      售后进度: showReturns,
      退货退款: giveBack,
      申请退款: giveBack,
      加购: () => batchAdd(line),
    };
    const operations = lineOperations(order, line, communityOrder);
    return (
      <View style={{ gap: look.gap }}>
        <Tap
          label={line.skuName}
          onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
          style={styles.row}
        >
          <TYImage src={line.pic} style={styles.picture} />
          <View style={{ flex: 1, gap: 4 }}>
            <View style={styles.name}>
              {isSent && <KitLabel name="供应商" {...BLUE} />}
              {isGift && <KitLabel name="赠品" {...BLUE} />}
              {isPreferential && <KitLabel name="换购" type="red" />}
              <Text numberOfLines={2} style={{ flexShrink: 1, lineHeight: 18 }}>
                {line.skuName}
              </Text>
            </View>
            {Boolean(line.specDetails) && (
              <Text numberOfLines={1} style={cards.soft}>
                {line.specDetails}
              </Text>
            )}
            <Price price={listedPrice(line)} buyPoint={isGift || isPreferential ? 0 : line.buyPoint} />
          </View>
          {!order.orderTag?.buyCycleFlag && <Text style={cards.soft}>x{line.num}</Text>}
        </Tap>
        {line.thirdPlatformSubOrderId && <Text style={cards.soft}>渠道子订单号：{line.thirdPlatformSubOrderId}</Text>}
        {operations.length > 0 && (
          <View style={styles.buttons}>
            {operations.map((text) => (
              <LineButton key={text} text={text} onPress={actions[text]} />
            ))}
          </View>
        )}
      </View>
    );
  },
);

function LineButton({ text, onPress }: { text: LineOperation; onPress: () => unknown }) {
  const { press } = useClickGuard(onPress);
  return (
    <KitButton type="greyLine" size="small" onPress={() => press()}>
      {text}
    </KitButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  picture: { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted },
  name: { flexDirection: 'row', alignItems: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: look.gap },
});
