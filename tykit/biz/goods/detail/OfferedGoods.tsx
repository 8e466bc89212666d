import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DetailedSku, OUT_OF_STOCK } from '~/api/records/goods';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const GONE = 2;

interface OfferedGoodsProps {
  sku: DetailedSku;
  count?: number;
  onPress?: () => void;
  /** The price. */
  children: ReactNode;
}

/** Goods that come with a promotion. A tap opens them, unless they are no longer available. */
export function OfferedGoods({ sku, count, onPress, children }: OfferedGoodsProps) {
  const { goodsInfoName = '', goodsInfoImg, specText, goodsStatus, stock } = sku;
  return (
    <Tap label={goodsInfoName} disabled={!onPress || goodsStatus === GONE} onPress={onPress} style={styles.row}>
      <TYImage src={goodsInfoImg} resizeMode="cover" style={styles.picture} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text numberOfLines={specText ? 1 : 2}>{goodsInfoName}</Text>
        {specText ? (
          <Text numberOfLines={1} style={styles.note}>
            {specText}
          </Text>
        ) : null}
        <View style={styles.bottom}>
          {children}
          {goodsStatus && goodsStatus !== OUT_OF_STOCK ? <KitLabel name="失效" type="other" /> : null}
          {goodsStatus === OUT_OF_STOCK || (stock !== undefined && stock <= 0) ? (
            <KitLabel name="缺货" type="other" />
          ) : null}
          {count !== undefined && <Text style={styles.note}>{`×${count}`}</Text>}
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  picture: { width: 64, height: 64, borderRadius: 6, backgroundColor: look.card },
  note: { fontSize: 12, color: look.soft },
  bottom: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
});
