import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { ActivityStore } from './store';
import { linesOf } from './words';

const { FullGift, FullCoupon, Preferential } = MarketingTypeEnum;
const links: Record<number, string> = {
  [FullGift]: '查看赠品',
  [FullCoupon]: '查看优惠券',
  [Preferential]: '查看换购商品',
};

/** The rules of the promotion, and a link to its gifts and offers. */
export const ActivityHeader = Relax<ActivityStore>()(
  ['marketing', 'changeOffer'],
  ({ relaxProps: { marketing, changeOffer } }) => {
    if (!marketing) return null;
    const link = links[marketing.marketingType ?? -1];
    const color = theme.getThemeColor();
    return (
      <View style={[styles.band, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
        <Icon name="gift" size={18} color={color} />
        <View style={{ flex: 1, gap: 4 }}>
          {linesOf(marketing).map((line) => (
            <Text key={line} style={{ fontSize: 12 }}>
              {line}
            </Text>
          ))}
        </View>
        {link && (
          <Tap label={link} reach={10} onPress={changeOffer} style={styles.link}>
            <Text style={{ fontSize: 12, color }}>{link}</Text>
            <Icon name="next" size={14} color={color} />
          </Tap>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  band: {
    minHeight: 48,
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
  },
  link: { flexDirection: 'row', alignItems: 'center' },
});
