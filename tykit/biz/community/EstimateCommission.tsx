import { StyleSheet, View } from 'react-native';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

interface EstimateCommissionProps {
  /** Yuan for each piece sold. */
  minCommission?: number;
  maxCommission?: number;
}

/** The commission that a community leader can expect for goods. Shows nothing for goods without a commission. */
export function EstimateCommission({ minCommission, maxCommission }: EstimateCommissionProps) {
  if (minCommission === undefined || maxCommission === undefined) return null;
  const range = minCommission === maxCommission ? minCommission : `${minCommission}-${maxCommission}`;
  return (
    <View style={styles.tag}>
      <LinearGradient {...green} style={StyleSheet.absoluteFill} />
      <Text style={styles.text}>{`预估佣金¥${range}/件`}</Text>
    </View>
  );
}

const green = gradient('#6BE653', '#00C25A');

const styles = StyleSheet.create({
  tag: { alignSelf: 'center', borderRadius: 2, overflow: 'hidden' },
  text: { paddingHorizontal: 4, fontSize: 10, lineHeight: 16, color: '#FFFFFF' },
});
