import { StyleSheet } from 'react-native';
import type { DetailedSku } from '~/api/records/goods';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { getMarketings, isExist, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const { Groupon, FlashSale, SnapUp, Reserve, Presale } = MarketingTypeEnum;

/** Whether the page offers to buy the goods in a group. Other activities, packages and points take precedence. */
export function isInGroup({ marketingPluginLabels, buyPoint }: DetailedSku, hasSuits: boolean): boolean {
  const labels = getMarketings(marketingPluginLabels);
  const hasOther = [FlashSale, SnapUp, Reserve, Presale].some((type) => isExist(labels, type));
  return isExist(labels, Groupon) && !hasOther && !hasSuits && !buyPoint;
}

/** A button that opens the page on which the goods are bought in groups. */
export const NowSpellGroup = ({ skuId }: { skuId: string }) => (
  <Tap
    label="拼团"
    onPress={() => msg.emit('router: goToNext', { routeName: 'SpellGroupDetail', skuId })}
    style={styles.pill}
  >
    <Text style={styles.text}>
      该商品正在进行<Text style={{ fontSize: 12, color: theme.getThemeColor() }}>拼团</Text>
    </Text>
    <Text style={styles.text}>点击查看</Text>
  </Tap>
);

const styles = StyleSheet.create({
  pill: {
    height: 28,
    marginTop: 8,
    paddingHorizontal: 12,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  text: { fontSize: 12, color: '#FFFFFF' },
});
