import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { AccessibilityLabel } from '~/tykit/constants';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ExplanationProps {
  children: ReactNode;
  /** Between the text and the buttons. */
  links?: ReactNode;
  refuse: () => void;
  agree: () => void;
  agreeText: string;
  /** The text to agree to has not been loaded yet. */
  isPale?: boolean;
}

/** A card over the app that explains something and asks for an answer. */
export function Explanation({ children, links, refuse, agree, agreeText, isPale }: ExplanationProps) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.mask]}>
      <View style={styles.card}>
        <Text style={styles.title}>温馨提示</Text>
        <ScrollView style={styles.text}>{children}</ScrollView>
        {links}
        <View style={styles.buttons}>
          <Tap label="拒绝" id={AccessibilityLabel.PRIVACY_POLICY.REFUSE} onPress={refuse} style={styles.button}>
            <Text style={{ color: look.soft }}>拒绝</Text>
          </Tap>
          <Tap
            label={agreeText}
            id={AccessibilityLabel.PRIVACY_POLICY.READ_AGREE}
            onPress={agree}
            style={[styles.button, isPale && { opacity: 0.5 }]}
          >
            <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
            <Text style={{ color: theme.getThemeTextColor() }}>{agreeText}</Text>
          </Tap>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  mask: { backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: '85.3%',
    minHeight: 202,
    maxHeight: 480,
    padding: 16,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', marginBottom: 12 },
  text: { maxHeight: 224, flexGrow: 0 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 'auto', paddingTop: 16 },
  button: {
    width: '48%',
    height: 44,
    borderRadius: 22,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.muted,
  },
});
