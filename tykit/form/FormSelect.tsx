import { Keyboard, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { rowStyles, Star } from './FormRow';

interface LayoutProps {
  label?: string;
  required?: boolean;
  /** The chosen value. */
  selected?: { value?: string | null } | null;
  /** Shown as long as nothing is chosen. */
  placeholder?: string;
  /** The most lines that the value takes. */
  numberOfLines?: number;
  /** Shows the arrow at the row's end. */
  iconVisible?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface FormSelectProps extends LayoutProps {
  onPress?: () => void;
  disabled?: boolean;
  /** The layout for a required choice: always marked, with a dark value. */
  request?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

/** A row of a form that opens a choice. */
export function FormSelect({
  onPress = noop,
  disabled,
  request,
  itemStyle,
  accessibilityLabel,
  ...layout
}: FormSelectProps) {
  const press = () => {
    Keyboard.dismiss();
    onPress();
  };
  return (
    <Tap
      label={`${layout.label ?? ''} ${layout.selected?.value || layout.placeholder || ''}`.trim()}
      id={accessibilityLabel}
      disabled={disabled}
      onPress={press}
      style={[rowStyles.row, itemStyle]}
    >
      {request ? <FormSelectReq {...layout} /> : <FormSelectBase {...layout} />}
    </Tap>
  );
}

function FormSelectBase({
  label,
  required,
  numberOfLines = 1,
  iconVisible = true,
  labelStyle,
  textStyle,
  ...choice
}: LayoutProps) {
  const value = choice.selected?.value;
  return (
    <>
      {required && <Star />}
      <Text style={labelStyle}>{label}</Text>
      <Text
        numberOfLines={numberOfLines}
        style={[rowStyles.value, { color: value ? look.ink : look.faint }, textStyle]}
      >
        {value || choice.placeholder}
      </Text>
      {iconVisible && <Icon name="next" size={12} color={look.soft} />}
    </>
  );
}

function FormSelectReq({ label, iconVisible = true, labelStyle, textStyle, ...choice }: LayoutProps) {
  return (
    <>
      <Star color={look.wrong} />
      <Text style={labelStyle}>{label}</Text>
      <Text numberOfLines={1} style={[rowStyles.value, textStyle]}>
        {choice.selected?.value || choice.placeholder}
      </Text>
      {iconVisible && <Icon name="next" size={18} />}
    </>
  );
}
