import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { checkoutCards } from '../cards';

interface CardRowProps {
  label: string;
  /** The number of cards that could pay. */
  usable: number;
  /** The amount that the cards pay; absent until it is known. */
  pays: number | undefined;
  onPress: () => void;
}

/** The cards that pay a part of the order. A tap opens the screen to choose them. */
export function CardRow({ label, usable, pays, onPress }: CardRowProps) {
  const color = theme.getThemeColor();
  return (
    <Tap
      label={label}
      id={AccessibilityLabel.ORDER_CONFIRM.COUPON_CHOOSE}
      onPress={onPress}
      style={[checkoutCards.line, checkoutCards.row]}
    >
      <Text>{label}</Text>
      {usable > 0 && <Text style={[styles.tag, { color, backgroundColor: `${color}1A` }]}>{usable}张可用</Text>}
      <View style={styles.value}>
        <Text>{figure(pays, (amount) => `¥${addZero(amount)}`)}</Text>
        <Icon name="next" size={12} color={look.soft} />
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 4, borderRadius: 2, fontSize: 10, lineHeight: 16 },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
