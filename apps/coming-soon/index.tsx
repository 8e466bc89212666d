import { StyleSheet, View } from 'react-native';
import { look } from '../../tykit/look';
import { Picture } from '../../tykit/Picture';
import { Header } from '../../tykit/page/Header';
import { Text } from '../../tykit/Text';

/** Stands for a screen that is still to be built. */
export default function ComingSoon() {
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Header barColor="dark-content" />
      <View style={styles.body}>
        <Picture of="building" size={120} />
        <Text style={{ fontSize: 16, color: look.soft }}>敬请期待</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', paddingTop: '40%', gap: 16 },
});
