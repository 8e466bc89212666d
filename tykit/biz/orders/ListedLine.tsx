import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TradeItemVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { cards } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ListedLineProps {
  line: Partial<TradeItemVO>;
  price: ReactNode;
  count: string;
  /** A tap on the picture opens the goods. */
  opensGoods?: boolean;
  /** Called on a tap beside the picture. With `opensGoods` the picture is a button, so the card around it can't be one. */
  onPress?: () => void;
}

/** Goods of an order in a list of orders. */
export function ListedLine({ line, price, count, opensGoods, onPress }: ListedLineProps) {
  const { skuId, pic, skuName, specDetails } = line;
  const picture = <TYImage src={pic} resizeMode="contain" style={linePicture} />;
  const words = (
    <>
      <View style={{ flex: 1, gap: 4 }}>
        <Text numberOfLines={2} style={{ lineHeight: 18 }}>
          {skuName}
        </Text>
        {Boolean(specDetails) && (
          <Text numberOfLines={1} style={cards.soft}>
            {specDetails}
          </Text>
        )}
      </View>
      <View style={{ alignItems: 'flex-end', gap: 4 }}>
        {price}
        <Text style={cards.soft}>{count}</Text>
      </View>
    </>
  );
  return (
    <View style={styles.goods}>
      {opensGoods && skuId ? (
        <Tap
          label={`查看${skuName ?? '商品'}`}
          onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
        >
          {picture}
        </Tap>
      ) : (
        picture
      )}
      {onPress ? (
        <Tap label="订单" onPress={onPress} style={[styles.goods, { flex: 1 }]}>
          {words}
        </Tap>
      ) : (
        words
      )}
    </View>
  );
}

export const linePicture = { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted };
const styles = StyleSheet.create({ goods: { flexDirection: 'row', gap: 10 } });
