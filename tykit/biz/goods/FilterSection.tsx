import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { has } from './filters';

interface Option {
  id: Id;
  name: string;
}

interface FilterSectionProps {
  title: string;
  options: readonly Option[];
  chosen: readonly Id[];
  onPress: (id: Id) => void;
  isOpen?: boolean;
  /** Without this function all options are shown. */
  onFold?: (isOpen: boolean) => void;
  /** Shows no options while it is folded. */
  isHidden?: boolean;
  /** Shown after the options. */
  children?: ReactNode;
}

/** The number of options that a folded section shows. */
const FIRST = 9;

/** A section of options, of which any number can be chosen. */
export function FilterSection({ title, options, chosen, onPress, isOpen, onFold, ...props }: FilterSectionProps) {
  if (!options.length) return null;
  const color = theme.getThemeColor();
  const isFoldable = onFold && (options.length > FIRST || props.isHidden);
  const chips = isOpen || !onFold ? options : props.isHidden ? [] : options.slice(0, FIRST);
  const names = options.filter(({ id }) => has(chosen, id)).map(({ name }) => name);
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <Text style={styles.title}>{title}</Text>
        <Text numberOfLines={1} style={[styles.chosen, { color }]}>
          {names.join()}
        </Text>
        {isFoldable && (
          <Tap
            label={`${isOpen ? '收起' : '展开'}${title}`}
            reach={10}
            onPress={() => onFold(!isOpen)}
            style={styles.fold}
          >
            {!isOpen && <Text style={styles.more}>展开</Text>}
            <Icon name={isOpen ? 'up' : 'down'} size={14} color={look.soft} />
          </Tap>
        )}
      </View>
      {chips.length > 0 && (
        <View style={chipStyles.chips}>
          {chips.map(({ id, name }) => (
            <Chip key={id} name={name} isOn={has(chosen, id)} onPress={() => onPress(id)} />
          ))}
          {props.children}
        </View>
      )}
    </View>
  );
}

export function Chip({ name, isOn, onPress }: { name: string; isOn: boolean; onPress: () => void }) {
  const color = theme.getThemeColor();
  return (
    <Tap
      label={name}
      role="checkbox"
      checked={isOn}
      reach={4}
      onPress={onPress}
      style={[chipStyles.chip, isOn && { borderColor: color, backgroundColor: theme.getCurrentBackgroundAlpha() }]}
    >
      <Text numberOfLines={1} style={[{ fontSize: 12 }, isOn && { color, fontWeight: '700' }]}>
        {name}
      </Text>
    </Tap>
  );
}

export const chipStyles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    // Three chips fit side by side.
    width: '31%',
    height: 28,
    paddingHorizontal: 6,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: look.muted,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.muted,
  },
});

const styles = StyleSheet.create({
  section: { gap: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontWeight: '600' },
  chosen: { flex: 1, fontSize: 12, textAlign: 'right' },
  fold: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  more: { fontSize: 12, color: look.soft },
});
