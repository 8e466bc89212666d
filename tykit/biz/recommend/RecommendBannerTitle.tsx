import { StyleSheet, View } from 'react-native';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

const PINK = '#FC95AE';
const CLEAR = 'rgba(252, 149, 174, 0)';

export const RecommendBannerTitle = ({ title = '猜你喜欢' }: { title?: string }) => (
  <View style={styles.row}>
    <LinearGradient {...gradient(CLEAR, PINK)} style={styles.line} />
    <Icon name="like" size={16} color={PINK} filled />
    <Text style={styles.title}>{title}</Text>
    <Icon name="like" size={16} color={PINK} filled />
    <LinearGradient {...gradient(PINK, CLEAR)} style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 12 },
  line: { width: 24, height: 2 },
  title: { fontSize: 16, fontWeight: 'bold' },
});
