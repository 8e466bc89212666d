import { StyleSheet, View } from 'react-native';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Text, TextInput } from '~/tykit/Text';

interface NotesFieldProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
  minHeight: number;
}

/** A text from the buyer to the staff who decide on his credit. */
export const NotesField = ({ label, value, onChange, minHeight }: NotesFieldProps) => (
  <Rows>
    <View style={{ padding: look.edge, gap: look.gap }}>
      <Text>{label}</Text>
      <TextInput
        multiline
        accessibilityLabel={label}
        placeholder="请输入，500字以内"
        maxLength={500}
        value={value}
        onChangeText={onChange}
        style={[styles.text, { minHeight }]}
      />
    </View>
  </Rows>
);

const styles = StyleSheet.create({ text: { textAlignVertical: 'top' } });
