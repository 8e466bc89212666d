import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Price } from '~/tykit/biz/price/Price';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface ProgressProps {
  /** The number of chosen goods. */
  chosen: string;
  amount?: number;
  isMet: boolean;
  /** The benefit, or what is still missing for it. */
  notes: readonly string[];
  /** Goods that don't count towards the condition. */
  besides?: string;
}

/** The buyer's progress towards a condition. */
export const Progress = ({ chosen, amount = 0, isMet, notes, besides }: ProgressProps) => (
  <>
    <View style={styles.line}>
      <Text style={{ fontSize: 12 }}>{`${chosen}\u00a0商品总价`}</Text>
      <Price price={amount} />
    </View>
    <View style={styles.line}>
      <Icon name={isMet ? 'check' : 'alert'} size={12} color={isMet ? theme.getThemeColor() : look.soft} />
      <Text numberOfLines={1} style={styles.note}>
        {[isMet ? '满足条件' : '未满足条件', ...notes.filter(Boolean)].join('\u00a0')}
      </Text>
    </View>
    {besides && <Text style={styles.besides}>{besides}</Text>}
  </>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { flex: 1, fontSize: 12, color: look.soft },
  besides: { fontSize: 10, color: look.soft },
});
