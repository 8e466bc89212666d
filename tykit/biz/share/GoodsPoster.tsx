import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { Price } from '../price/Price';
import { getLinePrice, getSharePrice } from '../price/prices';
import type { SharedGoods, Sharer } from './goodsShare';

interface GoodsPosterProps {
  goods: SharedGoods;
  /** Points that the goods cost, alone or in addition to money. */
  buyPoint?: number;
  /** The price in the group that friends are invited to. */
  groupPrice?: number | null;
  sharer: Sharer;
  qrCode?: string;
}

/** The server sends the code as an address, or as Base64 data. */
export const codeSource = (code: string) => (/^(data:|https?:)/.test(code) ? code : `data:image/png;base64,${code}`);

/** A poster of a product, to be sent to friends. */
export function GoodsPoster({ goods, buyPoint, groupPrice, sharer, qrCode }: GoodsPosterProps) {
  const usual = groupPrice ?? goods.salePrice ?? goods.marketPrice;
  const { price } = getSharePrice(goods.marketingPluginLabels, usual, Boolean(buyPoint), groupPrice != null);
  const onTheme = { color: theme.getThemeTextColor() };
  return (
    <View style={styles.poster}>
      <LinearGradient colors={theme.getLinearColor()} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.band} />
      <View style={styles.sharer}>
        {sharer.headImg ? <TYImage src={sharer.headImg} resizeMode="cover" style={styles.avatar} /> : null}
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={[{ fontSize: 16, fontWeight: '600' }, onTheme]}>
            {sharer.name}
          </Text>
          <Text style={[{ fontSize: 12 }, onTheme]}>发现一件好物，推荐给你</Text>
        </View>
      </View>
      <TYImage src={goods.goodsInfoImg} resizeMode="cover" style={styles.picture} />
      <View style={styles.info}>
        <View style={{ flex: 1 }}>
          <Text numberOfLines={2} style={{ lineHeight: 20 }}>
            {goods.goodsInfoName}
          </Text>
          {goods.specText ? (
            <Text numberOfLines={1} style={styles.note}>
              {goods.specText}
            </Text>
          ) : null}
          <Price
            price={price}
            buyPoint={buyPoint}
            linePrice={getLinePrice(price, goods.marketPrice, goods.linePrice)}
            boxStyle={{ marginTop: 4 }}
          />
        </View>
        {qrCode ? (
          <View style={{ alignItems: 'center' }}>
            <Image source={codeSource(qrCode)} style={{ width: 56, height: 56 }} />
            <Text style={styles.note}>长按识别</Text>
          </View>
        ) : null}
      </View>
    </View>
  );
}

const MOST_WIDE = 240;

const styles = StyleSheet.create({
  poster: { paddingHorizontal: look.edge, alignItems: 'center' },
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 168 },
  sharer: {
    width: '100%',
    maxWidth: MOST_WIDE,
    height: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  picture: {
    width: '100%',
    maxWidth: MOST_WIDE,
    aspectRatio: 1,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  info: { width: '100%', maxWidth: MOST_WIDE, flexDirection: 'row', gap: 12, paddingTop: 12, paddingBottom: 16 },
  note: { marginTop: 2, fontSize: 10, color: look.soft },
});
