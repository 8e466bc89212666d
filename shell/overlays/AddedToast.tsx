import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { msg } from '~/core/msg';
import { Image } from '~/tykit/image/Image';
import { Picture } from '~/tykit/Picture';
import { Text } from '~/tykit/Text';

const SHOWN_FOR = 1_500;

/** Shows the goods that have just been put into the cart. */
export function AddedToast() {
  const [picture, setPicture] = useState<string>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    const off = msg.on('app:showaddsuccess', (address = '') => {
      setPicture(address);
      timer.current ??= setTimeout(() => {
        timer.current = undefined;
        setPicture(undefined);
      }, SHOWN_FOR);
    });
    return () => {
      off();
      clearTimeout(timer.current);
    };
  }, []);
  if (picture === undefined) return null;
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={styles.box}>
        {picture ? <Image source={imageAddress(picture)} style={styles.goods} /> : <Picture of="goods" size={32} />}
        <Text style={{ color: '#fff' }}>添加成功！可至购物车查看</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 2000, alignItems: 'center', justifyContent: 'center' },
  box: { padding: 16, gap: 8, borderRadius: 8, alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  goods: { width: 32, height: 32, borderRadius: 16 },
});
