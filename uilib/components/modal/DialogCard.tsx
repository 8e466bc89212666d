import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

export interface DialogButton {
  text: string;
  onPress?: ClickAction;
  disabled?: boolean;
  /** Fades the button while its action is running, also when the Enter key has started it. */
  isBusy?: boolean;
  style?: StyleProp<TextStyle>;
}

interface DialogCardProps {
  /** The dialog's fixed id, by which interface tests find it. */
  id?: string;
  title?: ReactNode;
  /** Shown above the title. */
  icon?: ReactNode;
  buttons: DialogButton[];
  /** If given, the card has a close button. */
  onClose?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A dialog's white card: title, content, and a row of equal buttons. */
export function DialogCard({ id, title, icon, buttons, onClose, style, children }: DialogCardProps) {
  return (
    <View testID={id} accessibilityViewIsModal style={[styles.card, style]}>
      <View style={[styles.header, !title && !icon && { paddingTop: 16 }]}>
        {icon}
        {title ? <Text style={[styles.title, icon ? { marginTop: 12 } : null]}>{title}</Text> : null}
      </View>
      <FormScroll bounces={false} style={styles.body}>
        {children}
      </FormScroll>
      {onClose && (
        <Tap label="关闭" reach={10} onPress={onClose} style={styles.close}>
          <Icon name="close" />
        </Tap>
      )}
      <View style={buttons.length > 0 && styles.footer}>
        {buttons.map(({ text, onPress, disabled, isBusy, style: textStyle }, at) => (
          <SlowTap
            key={text}
            label={text}
            disabled={disabled}
            onPress={onPress}
            style={[styles.button, at > 0 && styles.divided, isBusy && { opacity: 0.4 }]}
          >
            <Text numberOfLines={1} style={[styles.label, textStyle, disabled && { color: 'rgba(0, 0, 0, 0.4)' }]}>
              {text}
            </Text>
          </SlowTap>
        ))}
      </View>
    </View>
  );
}

const DARK = 'rgba(0, 0, 0, 0.8)';

const styles = StyleSheet.create({
  card: {
    width: ui.screen_width * 0.777,
    maxHeight: '90%',
    borderRadius: ui.spacing_8,
    overflow: 'hidden',
    backgroundColor: ui.color_white,
  },
  header: { alignItems: 'center', paddingTop: 32, paddingBottom: 12, paddingHorizontal: 20 },
  title: { fontSize: ui.font_size_16, fontWeight: '500', textAlign: 'center', color: DARK },
  body: { flexGrow: 0, flexShrink: 1 },
  close: { position: 'absolute', top: 12, right: 12 },
  footer: { flexDirection: 'row', height: 44, borderTopWidth: 1, borderColor: ui.color_grey_eb },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  divided: { borderLeftWidth: 1, borderColor: ui.color_grey_eb },
  label: { fontSize: ui.font_size_16, fontWeight: '500', color: DARK },
});
