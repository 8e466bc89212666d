import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { Icon } from '../Icon';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { Tick } from './Tick';

export interface Option<Id = string | number> {
  id: Id;
  name: string;
}

interface RadioBoxProps<Id> {
  data?: readonly Option<Id>[];
  /** The chosen option's id; a number matches its text. */
  checked?: string | number | null;
  onCheck?: (id: Id) => void;
  /** Mark the chosen option. */
  isBadge?: boolean;
  /** The layout for reasons: lower rows in smaller letters. */
  returnReason?: boolean;
  /** The options are ways to pay; the id "1" is payment offline. */
  isSelectPay?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A list of named options, of which one can be chosen. */
export function RadioBox<Id extends string | number>({
  data = [],
  checked = 0,
  onCheck = noop,
  isBadge = true,
  returnReason,
  isSelectPay,
  accessibilityLabel,
  style,
}: RadioBoxProps<Id>) {
  return (
    <View accessibilityRole="radiogroup" style={style}>
      {data.map(({ id, name }) => {
        const isChosen = isBadge && isSameId(id, checked);
        const text = name.replace(/\s/g, '');
        return (
          <Tap
            key={id}
            label={text}
            id={accessibilityLabel && `${accessibilityLabel}-${name}`}
            role="radio"
            checked={isChosen}
            onPress={() => onCheck(id)}
            style={[styles.row, { height: returnReason ? 40 : 44 }]}
          >
            {isSelectPay && !returnReason && (
              <Icon name={id === '1' ? 'card' : 'wallet'} color={theme.getThemeColor()} />
            )}
            <Text
              numberOfLines={1}
              style={returnReason ? styles.reason : [styles.name, isSelectPay && { marginLeft: 12 }]}
            >
              {text}
            </Text>
            <Tick checked={isChosen} size={20} />
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flex: 1, fontSize: 16 },
  reason: { maxWidth: 300, fontSize: 12 },
});
