import { StyleSheet, View } from 'react-native';
import { hooks } from '~/core/hooks';
import { msg } from '~/core/msg';
import { gradient } from '~/tykit/gradient';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { PointPrice } from './PointPrice';

/** A gift, or goods of a mark-up purchase, as the records of orders and promotions hold them. */
export interface Gift {
  skuId: string;
  img?: string | null;
  pic?: string | null;
  itemName?: string | null;
  skuName?: string | null;
  specDetails?: string | null;
  /** In yuan, for one piece of a mark-up purchase. */
  splitPrice?: number | null;
  num?: number;
  itemNum?: number;
  unit?: string | null;
}

interface GiftListProps {
  gifts: readonly Gift[];
  /** For a parcel: shows the count in the parcel, and no prices. */
  shipMode?: boolean;
  /** 1: a tap on a row opens its goods. */
  gotoDetail?: 0 | 1;
  /** The list holds goods of a mark-up purchase, not gifts. */
  isPreferential?: boolean;
}

const giftTag = { text: '赠品', colors: gradient('#5CB8FF', '#3D7EFF') };
const exchangeTag = { text: '换购', colors: gradient('#FF6666', '#FF0A0A') };

export function GiftList({ gifts, shipMode, gotoDetail = 0, isPreferential }: GiftListProps) {
  const tag = isPreferential ? exchangeTag : giftTag;
  return (
    <View style={styles.card}>
      {gifts.map((gift, at) => {
        const name = gift.itemName || gift.skuName || '';
        return (
          <Tap key={at} label={name} disabled={!gotoDetail} onPress={() => open(gift)} style={styles.row}>
            <TYImage src={gift.img || gift.pic} style={styles.picture} />
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.name}>
                <LinearGradient {...tag.colors} style={styles.tag}>
                  <Text style={styles.tagText}>{tag.text}</Text>
                </LinearGradient>
                {` ${name}`}
              </Text>
              <Text numberOfLines={1} style={styles.note}>
                {gift.specDetails}
              </Text>
              <View style={styles.bottom}>
                {!shipMode && <PointPrice price={isPreferential ? gift.splitPrice : 0} />}
                <Text
                  style={styles.count}
                >{`×${(shipMode ? (gift.itemNum ?? gift.num) : gift.num) ?? 0}${gift.unit ?? ''}`}</Text>
              </View>
            </View>
          </Tap>
        );
      })}
    </View>
  );
}

function open(gift: Gift): void {
  msg.emit('router: goToNext', {
    routeName: 'GoodsDetail',
    skuId: gift.skuId,
    ...hooks.o2oGoodsDetailParam(gift),
  });
}

const styles = StyleSheet.create({
  card: { borderRadius: 6, backgroundColor: look.card },
  row: { flexDirection: 'row', padding: 12, gap: 8 },
  picture: { width: 80, height: 80, borderRadius: 4 },
  texts: { flex: 1, minHeight: 80 },
  name: { lineHeight: 18 },
  tag: { width: 28, height: 14, borderRadius: 2, alignItems: 'center' },
  tagText: { fontSize: 10, lineHeight: 14, color: '#FFFFFF' },
  note: { marginTop: 2, fontSize: 12, color: look.soft },
  bottom: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  count: { marginLeft: 'auto', fontSize: 12, color: look.soft },
});
