import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Price } from '~/tykit/biz/price/Price';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { GroupOnShow } from './group';

/** The goods that the group buys. */
export function GroupBuyGoodsCard({ goods, sku, grouponDetails }: GroupOnShow) {
  const { grouponNum = 0, alreadyGrouponNum = 0 } = grouponDetails.grouponActivity ?? {};
  return (
    <View style={styles.card}>
      <TYImage src={goods?.goodsImg} resizeMode="cover" style={styles.picture} />
      <View style={{ flex: 1, gap: 6 }}>
        <Text numberOfLines={2} style={{ lineHeight: 20 }}>
          {goods?.goodsName}
        </Text>
        <View style={{ flexDirection: 'row', gap: 4 }}>
          <KitLabel name={`${grouponNum}人团`} />
          {Number(sku.count) > 0 && <KitLabel name={`${sku.count}件起售`} />}
        </View>
        <View style={styles.foot}>
          {/* When the group offer is over, there is no group price. */}
          {sku.grouponPrice === undefined ? (
            <View />
          ) : (
            <Price price={sku.grouponPrice} bigPriceStyle={{ fontSize: 20 }} />
          )}
          <Text style={{ fontSize: 12, color: look.soft }}>
            <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{alreadyGrouponNum}</Text>人已拼团
          </Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, flexDirection: 'row', gap: 10 },
  picture: { width: '39%', aspectRatio: 1, borderRadius: 6, backgroundColor: look.ground },
  foot: { marginTop: 'auto', flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
});
