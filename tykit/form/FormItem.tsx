import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { look } from '../look';
import { Text } from '../Text';
import { rowStyles } from './FormRow';

interface FormItemProps {
  labelName?: string;
  /** The value: a text, or a view of its own. */
  placeholder?: ReactNode;
  /** The most lines that a text takes. */
  numberOfLines?: number;
  itemStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A row of a form that only shows a value. */
export function FormItem({ labelName, placeholder, numberOfLines, itemStyle, labelStyle, textStyle }: FormItemProps) {
  const isText = typeof placeholder === 'string' || typeof placeholder === 'number';
  return (
    <View style={[rowStyles.row, styles.row, itemStyle]}>
      <Text style={[styles.label, labelStyle]}>{labelName}</Text>
      {isText ? (
        <Text numberOfLines={numberOfLines} style={[styles.text, textStyle]}>
          {placeholder}
        </Text>
      ) : (
        <View style={styles.view}>{placeholder}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { justifyContent: 'space-between', gap: look.gap },
  label: { flexShrink: 0, fontSize: 12 },
  text: {
    flexShrink: 1,
    maxWidth: '66%',
    fontSize: 12,
    fontWeight: '500',
    textAlign: 'right',
  },
  view: { flex: 1, alignItems: 'flex-end' },
});
