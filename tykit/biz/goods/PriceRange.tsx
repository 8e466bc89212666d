import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Text, TextInput } from '~/tykit/Text';
import type { Filters } from './filters';

interface PriceRangeProps {
  low: string | null;
  high: string | null;
  onChange: (changes: Partial<Filters>) => void;
}

/** Reads digits with up to two decimals. ".5" is read as "0.5", and a pasted "1,299" as "1299". */
const yuanOf = (text: string): string | null =>
  /^\d+(\.\d{0,2})?/.exec(text.replace(/[\s,]/g, '').replace(/^\./, '0.'))?.[0] ?? null;

export function PriceRange({ low, high, onChange }: PriceRangeProps) {
  return (
    <View style={{ gap: 10 }}>
      <Text style={{ fontWeight: '600' }}>价格区间</Text>
      <View style={styles.row}>
        <Yuan label="最低价" value={low} onChange={(salePriceLow) => onChange({ salePriceLow })} />
        <View style={styles.dash} />
        <Yuan label="最高价" value={high} onChange={(salePriceHigh) => onChange({ salePriceHigh })} />
      </View>
    </View>
  );
}

interface YuanProps {
  label: string;
  value: string | null;
  onChange: (value: string | null) => void;
}

const Yuan = ({ label, value, onChange }: YuanProps) => (
  <TextInput
    accessibilityLabel={label}
    placeholder={label}
    keyboardType="decimal-pad"
    maxLength={8}
    value={value ?? ''}
    onChangeText={(text) => onChange(yuanOf(text))}
    style={styles.input}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 36,
    borderRadius: 18,
    fontSize: 12,
    textAlign: 'center',
    backgroundColor: look.muted,
  },
  dash: { width: 12, height: 1, backgroundColor: look.soft },
});
