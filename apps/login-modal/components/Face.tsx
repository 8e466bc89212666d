import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { AccessibilityLabel } from '~/tykit/constants';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { useBackKey } from '~/tykit/page/useBackKey';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface FaceProps {
  title: string;
  note?: ReactNode;
  onBack?: () => void;
  onClose?: () => void;
  children: ReactNode;
}

/** One page of the login modal: a title above a form. A tap beside the form closes the keyboard. */
export function Face({ title, note, onBack, onClose, children }: FaceProps) {
  const back = onBack ?? onClose;
  useBackKey(Boolean(back), () => back?.());
  return (
    <FormScroll contentContainerStyle={styles.content}>
      <View style={styles.bar}>
        {onBack && (
          <Tap label="返回" onPress={onBack} style={styles.key}>
            <Icon name="back" size={24} />
          </Tap>
        )}
        {onClose && (
          <Tap
            label="关闭"
            id={AccessibilityLabel.LOGIN_REGISTER.LOGIN_CLOSE}
            onPress={onClose}
            style={[styles.key, { marginLeft: 'auto' }]}
          >
            <Icon name="close" size={24} />
          </Tap>
        )}
      </View>
      <View style={styles.form}>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          {note ? <Text style={styles.note}>{note}</Text> : null}
        </View>
        {children}
      </View>
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingTop: device.insets.top, paddingBottom: device.insets.bottom + 24 },
  bar: { height: 48, paddingHorizontal: look.gap, flexDirection: 'row', alignItems: 'center' },
  key: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  form: { flexGrow: 1, marginHorizontal: 40, paddingTop: 24 },
  head: { minHeight: 48, marginBottom: 24, gap: look.gap },
  title: { fontSize: 20, fontWeight: '600' },
  note: { fontSize: 12, color: look.soft },
});
