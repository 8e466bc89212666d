import { StyleSheet, View } from 'react-native';
import type { CommunityMemberOrder } from '~/api/records/unconfirmed';
import { theme } from '~/core/theme';
import { safeNameAndMobile } from '~/core/util/text';
import { Avatar } from '~/tykit/image/Avatar';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** The goods that one neighbour has ordered in an activity. */
export const GroupPeople = ({ trade }: { trade: CommunityMemberOrder }) => (
  <View style={styles.row}>
    <Text style={styles.number}>{trade.communityOrderNo}</Text>
    <Avatar size={36} />
    <View style={{ flex: 1, gap: 4 }}>
      <Text numberOfLines={1}>{safeNameAndMobile(trade.customerName)}</Text>
      {trade.tradeItems?.map(({ skuName, spuName, specDetails = '', num }, at) => (
        <View key={`${trade.id}-${at}`} style={styles.line}>
          <Text numberOfLines={1} style={styles.goods}>{`${skuName || spuName || ''}\u00A0${specDetails}`}</Text>
          <Text style={{ color: theme.getThemeColor(), fontWeight: '500' }}>+{num}</Text>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingVertical: 8 },
  number: { minWidth: 24, fontSize: 12, lineHeight: 36, color: look.soft, textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  goods: { flex: 1, fontSize: 12, color: look.soft },
});
