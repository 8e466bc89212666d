import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { FormItem } from '~/tykit/form/FormItem';
import { Switch } from '~/uilib/components/switch';

interface SwitchRowProps {
  text: string;
  isOn: boolean;
  disabled?: boolean;
  onChange: () => void;
}

/** A setting with a switch. */
export const SwitchRow = ({ text, isOn, ...change }: SwitchRowProps) => (
  <FormItem
    labelName={text}
    labelStyle={styles.label}
    placeholder={<Switch label={text} checked={isOn} accent={theme.getThemeColor()} {...change} />}
  />
);

const styles = StyleSheet.create({ label: { fontSize: 14 } });
