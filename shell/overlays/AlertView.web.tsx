import { useEffect, useState } from 'react';
import { type AlertButton, StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { alertView } from '~/platform/alert.web';
import type { AlertRequest } from '~/platform/alertTypes';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** After an answer the app ignores taps for this long (ms): a double tap must not hit what lay behind the alert. */
const SECOND_TAP = 400;

/** Draws the app's alerts in a browser, one after the other, above all other layers. */
export function AlertView() {
  const [alerts, setAlerts] = useState<AlertRequest[]>([]);
  useEffect(() => {
    alertView.show = (request) => setAlerts((all) => [...all, request]);
  }, []);
  const [answeredAt, setAnsweredAt] = useState<number>();
  useEffect(() => {
    if (answeredAt === undefined) return;
    const timer = setTimeout(() => setAnsweredAt(undefined), SECOND_TAP);
    return () => clearTimeout(timer);
  }, [answeredAt]);

  const front = alerts[0];
  if (!front) return answeredAt !== undefined && <View style={StyleSheet.absoluteFill} />;
  const answer = ({ onPress }: AlertButton) => {
    setAlerts((all) => all.slice(1));
    setAnsweredAt(Date.now());
    onPress?.();
  };
  const wayOut = front.buttons.find(({ style }) => style === 'cancel') ?? front.buttons[0];
  return (
    <Modal transparent title={front.title || front.text} onRequestClose={() => wayOut && answer(wayOut)}>
      <View accessibilityRole="alert" style={styles.mask}>
        <View style={styles.card}>
          {front.title ? <Text style={styles.title}>{front.title}</Text> : null}
          {front.text ? <Text style={styles.text}>{front.text}</Text> : null}
          <View style={styles.buttons}>
            {front.buttons.map((button, at) => (
              <Tap
                key={button.text}
                label={button.text ?? ''}
                style={[styles.button, at > 0 && styles.divided]}
                onPress={() => answer(button)}
              >
                <Text
                  style={[
                    styles.label,
                    button.style !== 'cancel' && { color: theme.getThemeColor(), fontWeight: '600' },
                  ]}
                >
                  {button.text}
                </Text>
              </Tap>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  mask: { flex: 1, backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: { width: '78%', borderRadius: 12, backgroundColor: look.card, overflow: 'hidden', paddingTop: 24 },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center', marginBottom: 8, paddingHorizontal: 20 },
  text: { textAlign: 'center', lineHeight: 22, paddingHorizontal: 20 },
  buttons: { flexDirection: 'row', marginTop: 24, borderTopWidth: 1, borderTopColor: look.hairline },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  divided: { borderLeftWidth: 1, borderLeftColor: look.hairline },
  label: { fontSize: 16 },
});
