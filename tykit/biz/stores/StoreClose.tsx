import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Covers every screen when a store can't be shown. Its only button opens the home screen. */
export function StoreClose() {
  const [visible, changeVisible] = useState(false);
  useEffect(() => msg.on('store-close:visible', changeVisible), []);
  if (!visible) return null;
  const goHome = () => {
    msg.emit('store-close:visible', false);
    msg.emit('router: goToNext', { routeName: 'Main' });
  };
  return (
    <Layer title="店铺关闭或不存在" onBack={noop} style={styles.mask}>
      <View style={styles.card}>
        <Picture of="building" size={120} />
        <Text style={styles.text}>店铺关闭或不存在</Text>
        <Tap label="去首页" onPress={goHome} style={styles.button}>
          <Text style={styles.label}>去首页</Text>
        </Tap>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  mask: { zIndex: 500, backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: '75%',
    paddingTop: 24,
    paddingBottom: 20,
    borderRadius: look.radius,
    backgroundColor: look.card,
    alignItems: 'center',
  },
  text: { marginTop: 12, marginBottom: 24, color: 'rgba(0, 0, 0, 0.4)' },
  button: {
    width: '90%',
    height: 40,
    borderWidth: 1,
    borderColor: look.hairline,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: 16, fontWeight: '500', color: 'rgba(0, 0, 0, 0.8)' },
});
