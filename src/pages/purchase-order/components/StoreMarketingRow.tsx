import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Icon } from '~/tykit/Icon';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openLayer } from '../actions/layers';
import { cartMain } from '../constant';
import type { MarketingInfo } from '../rules/blocks';

interface StoreMarketingRowProps {
  groupKey: string;
  marketingInfo: MarketingInfo;
}

/** The progress of a group's ticked goods towards their promotion. */
export function StoreMarketingRow({ groupKey, marketingInfo }: StoreMarketingRowProps) {
  const group = cartMain.use((state) => state.marketingTextObj[groupKey]);
  const { marketingType, marketingId = '' } = marketingInfo;
  if (!group?.text) return null;
  const color = theme.getThemeColor();
  const giftText = group.rule ? '领取赠品' : '查看赠品';
  const collect = () => msg.emit('router: goToNext', { routeName: 'GoodsListPromotion', mid: marketingId });
  return (
    <View style={styles.row}>
      <KitLabel name={group.label} />
      <Text numberOfLines={2} style={styles.text}>
        {group.text}
      </Text>
      {marketingType === MarketingTypeEnum.FullGift && (
        <Tap
          label={giftText}
          reach={10}
          onPress={() => openLayer({ kind: 'gift', groupKey, giftText })}
          style={[styles.gifts, { borderColor: color }]}
        >
          <Text style={{ fontSize: 10, color }}>{giftText}</Text>
        </Tap>
      )}
      <Tap label="去凑单" reach={10} onPress={collect} style={styles.link}>
        <Text style={{ fontSize: 12, color: look.soft }}>去凑单</Text>
        <Icon name="next" size={12} color={look.soft} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginTop: 8, marginLeft: 28, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flex: 1, fontSize: 12 },
  gifts: { height: 20, paddingHorizontal: 6, borderRadius: 10, borderWidth: 1, justifyContent: 'center' },
  link: { flexDirection: 'row', alignItems: 'center' },
});
