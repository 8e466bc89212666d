import { Pressable, StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import type { Agreement } from '~/tykit/biz/account/AgreementRow';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ProtocolAlertProps {
  visible: boolean;
  onClose: () => void;
  onConfirm: () => void;
  /** The action that needs the agreement: "登录" or "注册". */
  purpose: string;
  agreements: readonly [Agreement, Agreement];
}

/** Asks a user who has not ticked the agreement box to agree first. */
export function ProtocolAlert({ visible, onClose, onConfirm, purpose, agreements }: ProtocolAlertProps) {
  if (!visible) return null;
  const [first, second] = agreements.map(({ name, onPress }) => (
    <Text key={name} accessibilityRole="link" onPress={onPress} style={[styles.text, { color: theme.getThemeColor() }]}>
      {name}
    </Text>
  ));
  return (
    <Layer title="用户协议" onBack={onClose} style={styles.layer}>
      <Pressable accessibilityLabel="关闭" onPress={onClose} style={[StyleSheet.absoluteFill, styles.mask]} />
      <View style={styles.box}>
        <Text style={[styles.text, styles.message]}>
          {purpose}商城app，请先阅读并同意{first}和{second}
        </Text>
        <View style={styles.buttons}>
          <Tap label="我再想想" onPress={onClose} style={styles.button}>
            <Text style={{ fontSize: 16, color: look.soft }}>我再想想</Text>
          </Tap>
          <Tap label="同意" onPress={onConfirm} style={[styles.button, styles.second]}>
            <Text style={{ fontSize: 16, fontWeight: '600', color: theme.getThemeColor() }}>同意</Text>
          </Tap>
        </View>
      </View>
    </Layer>
  );
}

const line = { borderColor: look.hairline };

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: look.dim },
  box: { width: 290, borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  message: { padding: 24, textAlign: 'center' },
  text: { fontSize: 14, lineHeight: 22 },
  buttons: { ...line, flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  second: { ...line, borderLeftWidth: StyleSheet.hairlineWidth },
});
