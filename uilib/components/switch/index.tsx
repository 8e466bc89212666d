import { Switch as NativeSwitch, View } from 'react-native';
import { noop } from '~/core/noop';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface SwitchProps {
  /** Names the switch for screen readers. */
  label: string;
  checked?: boolean;
  disabled?: boolean;
  /** The switch's colour while it is on. */
  accent?: string;
  /** Called on a press. The owner holds the value. */
  onChange?: () => void;
}

/** On the web the thumb's colour has another property while the switch is on. */
const thumb = { thumbColor: ui.color_white, activeThumbColor: ui.color_white };

/** The platform's switch. */
export function Switch({
  label,
  checked = false,
  disabled = false,
  accent = ui.color_brand,
  onChange = noop,
}: SwitchProps) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
      <NativeSwitch
        accessibilityLabel={label}
        value={checked}
        disabled={disabled}
        onValueChange={() => onChange()}
        trackColor={{ false: ui.color_grey_eb, true: accent }}
        {...thumb}
        ios_backgroundColor={ui.color_white}
      />
    </View>
  );
}
