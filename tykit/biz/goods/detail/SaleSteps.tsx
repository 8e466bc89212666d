import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DetailCard } from './DetailRow';
import type { SaleStep } from './saleSteps';

const GREY: [string, string] = [look.hairline, look.hairline];

interface SaleStepsProps {
  title: string;
  steps: readonly SaleStep[];
  /** Shows the rules of the sale. */
  onRule: () => void;
}

/** The steps of a presale or an appointment sale. Those that the sale has reached are highlighted. */
export function SaleSteps({ title, steps, onRule }: SaleStepsProps) {
  return (
    <DetailCard style={{ paddingVertical: 12, gap: 12 }}>
      <View style={styles.line}>
        <Text style={{ fontSize: 16, fontWeight: '700' }}>{title}</Text>
        <Tap label="规则说明" reach={10} onPress={onRule}>
          <Icon name="help" size={16} color={look.soft} />
        </Tap>
      </View>
      {steps.map(({ name, dates, isLit }, at) => (
        <View key={name} style={styles.line}>
          {at > 0 && <View style={styles.join} />}
          <LinearGradient {...gradient(...(isLit ? theme.getLinearColor() : GREY))} style={styles.pill}>
            <Text style={[{ fontSize: 12, color: look.soft }, isLit && { color: '#FFFFFF' }]}>{name}</Text>
          </LinearGradient>
          <Text style={{ fontSize: 12 }}>{dates}</Text>
        </View>
      ))}
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  join: { position: 'absolute', left: 34, top: -12, width: 1, height: 12, backgroundColor: look.hairline },
  pill: { width: 68, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
