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
}

/** Goods of an order in a list of orders. */
export function ListedLine({ line: { skuId, pic, skuName, specDetails }, price, count, opensGoods }: ListedLineProps) {
  const picture = <TYImage src={pic} resizeMode="contain" style={linePicture} />;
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
    </View>
  );
}

export const linePicture = { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted };
const styles = StyleSheet.create({ goods: { flexDirection: 'row', gap: 10 } });
