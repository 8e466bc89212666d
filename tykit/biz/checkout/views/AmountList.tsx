import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { Text } from '~/tykit/Text';
import { checkoutCards } from '../cards';

/** An amount with its name. A text is shown as it is, an unknown amount as "--". */
export type AmountLine = readonly [label: string, amount: string | number | undefined];

interface AmountListProps {
  /** The total of the lines. */
  sum?: AmountLine;
  /** False entries are left out. */
  lines: readonly (AmountLine | false)[];
}

const yuan = (amount: string | number | undefined) => figure(amount, (value) => `¥${addZero(value)}`);

/** The amounts that make up a price, line by line. */
export function AmountList({ sum, lines }: AmountListProps) {
  return (
    <View style={[checkoutCards.card, checkoutCards.padded, { gap: 10 }]}>
      {sum && (
        <View style={checkoutCards.line}>
          <Text nativeID={sum[0]}>{sum[0]}</Text>
          {/* A label would be read out instead of the amount. */}
          <Text accessibilityLabelledBy={sum[0]} style={[styles.sum, { color: theme.getThemeColor() }]}>
            {yuan(sum[1])}
          </Text>
        </View>
      )}
      {lines.map(
        (line) =>
          line && (
            <View key={line[0]} style={checkoutCards.line}>
              <Text style={checkoutCards.soft}>{line[0]}</Text>
              <Text style={{ fontSize: 12 }}>{typeof line[1] === 'string' ? line[1] : yuan(line[1])}</Text>
            </View>
          ),
      )}
    </View>
  );
}

/** The text of a deduction. */
export const off = (amount: number | null | undefined): string => `-¥${addZero(amount)}`;

const styles = StyleSheet.create({ sum: { fontSize: 16, fontWeight: 'bold' } });
