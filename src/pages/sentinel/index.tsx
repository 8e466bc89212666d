import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { Image } from '~/tykit/image/Image';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Button } from '~/uilib/components/button';
import { clean, init } from './actions';
import { sentinelMain } from './constant';

/** Shown when the mall is too busy: the mall's own picture and a button to go back. */
export default function Sentinel() {
  const { imageSrc } = sentinelMain.use();
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => {
    void init();
    return clean;
  }, []);
  return (
    <View style={styles.page}>
      <Header title="限流页面" />
      <View style={styles.picture}>
        {/* Shown until the picture is there: a busy server may send it late or never. */}
        {!isDrawn && <TYEmpty emptyImg="failed" desc="当前访问人数较多，请稍后再试" />}
        {imageSrc ? (
          <Image
            source={imageAddress(imageSrc)}
            contentFit="contain"
            style={StyleSheet.absoluteFill}
            accessibilityLabel="商城繁忙"
            onLoad={() => setDrawn(true)}
          />
        ) : null}
      </View>
      <View style={styles.bottom}>
        <Button size="large" onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}>
          返回首页
        </Button>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: look.card },
  picture: { flex: 1, margin: look.edge },
  bottom: { paddingHorizontal: look.edge, paddingBottom: look.edge + (device.hasNotch ? 34 : 0) },
});
