import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DetailedSku } from '~/api/records/goods';
import type { PointsGoodsVO } from '~/api/records/membership';
import { theme } from '~/core/theme';
import { FormerPrice } from '~/tykit/biz/price/FormerPrice';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { SkuPrice } from '~/tykit/biz/price/SkuPrice';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface FollowProps {
  follow: boolean;
  /** Absent for goods that can't be a favourite. */
  onFollow?: () => void;
  /** Absent if the goods can't be shared. */
  onShare?: () => void;
}

interface GoodsDetailPriceProps extends FollowProps {
  sku: DetailedSku;
  /** The mall's own name for its enterprise price. */
  iepPriceName?: string;
  /** Replaces the SKU's own price. */
  children?: ReactNode;
}

/** The price of the goods, beside the buttons for favourites and sharing. */
export const GoodsDetailPrice = ({ sku, iepPriceName, children, ...keys }: GoodsDetailPriceProps) => (
  <View style={styles.row}>
    <View style={{ flex: 1 }}>{children ?? <SkuPrice sku={sku} size={26} iepPriceName={iepPriceName} />}</View>
    <DetailKeys {...keys} />
  </View>
);

/** The price row for goods of a group purchase. When that offer is over, it shows the usual price. */
export function GroupPriceRow({ sku, ...keys }: FollowProps & { sku: DetailedSku }) {
  if (sku.grouponPrice == null) return <GoodsDetailPrice sku={sku} {...keys} />;
  const price = Number(sku.grouponPrice);
  return (
    <GoodsDetailPrice sku={sku} {...keys}>
      <Price
        price={price}
        linePrice={getLinePrice(price, sku.marketPrice, sku.linePrice)}
        priceStyle={{ fontSize: 14 }}
        bigPriceStyle={{ fontSize: 26 }}
      />
    </GoodsDetailPrice>
  );
}

/** The price row for goods that are given for points. */
export function PointsPriceRow({ pointsGoods, ...keys }: FollowProps & { pointsGoods: PointsGoodsVO }) {
  const { marketPrice, linePrice } = pointsGoods.goodsInfo ?? {};
  return (
    <View style={styles.row}>
      <View style={styles.points}>
        <Text style={[styles.figure, { color: theme.getThemeColor() }]}>{pointsGoods.points}</Text>
        <Text style={{ fontSize: 10, color: theme.getThemeColor() }}>积分</Text>
        <FormerPrice price={getLinePrice(0, marketPrice, linePrice)} style={{ fontSize: 12 }} />
      </View>
      <DetailKeys {...keys} />
    </View>
  );
}

function DetailKeys({ follow, onFollow, onShare }: FollowProps) {
  const name = follow ? '已收藏' : '收藏';
  return (
    <View style={{ flexDirection: 'row', gap: 16 }}>
      {onFollow && (
        <Tap label={name} reach={8} selected={follow} onPress={onFollow} style={styles.key}>
          <Icon name="like" size={20} color={follow ? theme.getThemeColor() : look.ink} filled={follow} />
          <Text style={styles.keyText}>{name}</Text>
        </Tap>
      )}
      {onShare && (
        <Tap label="分享" reach={8} onPress={onShare} style={styles.key}>
          <Icon name="share" size={20} />
          <Text style={styles.keyText}>分享</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  points: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  figure: { fontSize: 24, fontWeight: '700' },
  key: { width: 40, alignItems: 'center', gap: 2 },
  keyText: { fontSize: 10 },
});
