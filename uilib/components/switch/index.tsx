import { Switch as NativeSwitch, View } from 'react-native';
import { noop } from '~/core/noop';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface SwitchProps {
  /** What it turns on and off, for those who can't see what stands beside it. */
  label: string;
  checked?: boolean;
  disabled?: boolean;
  /** Its colour while it is on. */
  accent?: string;
  /** Asks the owner, who keeps the value, to turn it over. */
  onChange?: () => void;
}

/** The browser's switch has a second name for its thumb's colour while it is on. */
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
