import { StyleSheet } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { gradient } from '~/tykit/gradient';
import { Image } from '~/tykit/image/Image';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';
import { type MarketingPluginLabelVO, MarketingTypeEnum } from './marketing';

const FANS: (number | undefined)[] = [MarketingTypeEnum.MemberLevelPrice, MarketingTypeEnum.MemberPrice];
const fansGradient = gradient('#FDB42C', '#FDA129');
const plainGradient = gradient('#FF7070', '#FF0A4B');

/** A tag beside a price that names its kind, such as a member price. */
export function MarketingPriceTag({
  marketingType,
  marketingDesc,
  isGoodsDetail,
}: MarketingPluginLabelVO & { isGoodsDetail?: boolean }) {
  if (!marketingDesc) return null;
  // The text may be a picture's address. For its own pictures the server sends only the path.
  if (/http|^\//.test(marketingDesc)) return <Image source={imageAddress(marketingDesc)} style={styles.picture} />;
  const colors = FANS.includes(marketingType) ? fansGradient : plainGradient;
  return (
    <LinearGradient {...colors} style={isGoodsDetail ? styles.tag : styles.corner}>
      <Text style={isGoodsDetail ? styles.text : styles.tiny}>{marketingDesc}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  picture: { width: 10, height: 10, marginTop: 4, marginLeft: 4 },
  tag: { alignSelf: 'center', height: 14, marginLeft: 4, paddingHorizontal: 4, borderRadius: 2 },
  text: { fontSize: 10, lineHeight: 14, fontWeight: '500', color: '#FFFFFF' },
  corner: {
    alignSelf: 'flex-start',
    height: 12,
    marginTop: 5,
    marginLeft: 4,
    paddingHorizontal: 3,
    borderTopLeftRadius: 4,
    borderBottomRightRadius: 4,
  },
  tiny: { fontSize: 8, lineHeight: 12, color: '#FFFFFF' },
});
