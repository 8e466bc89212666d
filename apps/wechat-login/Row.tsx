import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { rowStyles } from '~/tykit/form/FormRow';
import { look } from '~/tykit/look';
import { type InputProps, Text, TextInput } from '~/tykit/Text';

interface RowProps extends InputProps {
  label: string;
  /** Drawn beside the input. */
  children?: ReactNode;
}

export const Row = ({ label, children, ...typing }: RowProps) => (
  <View style={[rowStyles.row, { minHeight: 56 }]}>
    <Text style={{ width: 64 }}>{label}</Text>
    <TextInput accessibilityLabel={label} autoCorrect={false} style={styles.input} {...typing} />
    {children}
  </View>
);

const styles = StyleSheet.create({ input: { flex: 1, minWidth: 0, height: 44, marginLeft: look.gap } });
