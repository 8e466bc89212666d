import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

const steps = ['实名信息', '银行卡信息'];

/** The progress through the two steps of the form. */
export function RealNameAuthenticationSteps({ current }: { current: number }) {
  const colorOf = (step: number) => (step <= current ? theme.getThemeColor() : look.pale);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        {steps.map((name, at) => (
          <View key={name} style={{ flex: 1, backgroundColor: colorOf(at + 1) }} />
        ))}
      </View>
      {steps.map((name, at) => (
        <View key={name} style={styles.step}>
          <View style={[styles.circle, { backgroundColor: colorOf(at + 1) }]}>
            <Text style={{ fontSize: 12, color: '#FFFFFF' }}>{at + 1}</Text>
          </View>
          <Text style={{ fontSize: 12, color: at < current ? look.ink : look.soft }}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const CIRCLE = 24;

const styles = StyleSheet.create({
  row: { paddingVertical: 16, flexDirection: 'row', backgroundColor: look.card },
  line: {
    position: 'absolute',
    left: '25%',
    right: '25%',
    top: 16 + CIRCLE / 2 - 1,
    height: 2,
    flexDirection: 'row',
  },
  step: { flex: 1, alignItems: 'center', gap: 6 },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, alignItems: 'center', justifyContent: 'center' },
});
