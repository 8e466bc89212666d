import type { MapOf } from 'immutable';
import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

type Option = { id: string | number; name: string };

interface RadioHookProps {
  /** An immutable list. */
  data?: Iterable<MapOf<Option>>;
  /** The chosen option's id; a number matches its text. */
  checked?: string | number;
  onCheck?: (id: Option['id']) => void;
}

/** A list of named options in a white block, of which one can be chosen. */
export function RadioHook({ data = [], checked = '0', onCheck = noop }: RadioHookProps) {
  const options = [...data];
  if (!options.length) return null;
  return (
    <View accessibilityRole="radiogroup" style={styles.block}>
      {options.map((option, at) => {
        const id = option.get('id');
        const isChosen = isSameId(id, checked);
        return (
          <Tap
            key={id}
            label={option.get('name')}
            role="radio"
            checked={isChosen}
            onPress={() => onCheck(id)}
            style={[styles.row, at < options.length - 1 && styles.line]}
          >
            <Text numberOfLines={1} style={{ flex: 1 }}>
              {option.get('name')}
            </Text>
            {isChosen && <Icon name="check" size={21} color={theme.getThemeColor()} />}
          </Tap>
        );
      })}
    </View>
  );
}

const hairline = { borderColor: look.hairline };

const styles = StyleSheet.create({
  block: {
    ...hairline,
    marginTop: 10,
    paddingLeft: 14,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: look.card,
  },
  row: { height: 50, paddingRight: 14, flexDirection: 'row', alignItems: 'center' },
  line: { ...hairline, borderBottomWidth: StyleSheet.hairlineWidth },
});
