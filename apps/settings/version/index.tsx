import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { readUpgradeInfo, type UpgradeInfo } from '~/tykit/biz/update/upgradeInfo';
import { Submit } from '~/tykit/buttons/Submit';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Alert } from '~/tykit/modal/alerts';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

async function update({ androidAddress = '', appAddress = '' }: UpgradeInfo): Promise<void> {
  const address = device.isAndroid ? androidAddress : appAddress;
  if (!(await openOutside(address))) Alert({ text: device.isAndroid ? '无法打开下载地址' : '无法打开AppStore' });
}

/** The installed version, and an update if there is one. */
export default function Version({ route: { params } }: ScreenProps<'Version'>) {
  const [info, setInfo] = useState(params?.upgradeInfo);
  const [copyright, setCopyright] = useState('');
  const { width } = useWindowDimensions();
  const isGiven = Boolean(params?.upgradeInfo);
  useEffect(() => {
    void storage.get(cache.CACHE_COPYRIGHT).then((text) => setCopyright(text ?? ''));
    // The route has no data if the settings hadn't loaded them yet, or after a browser's reload.
    if (!isGiven) void readUpgradeInfo().then(setInfo);
  }, [isGiven]);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="版本号" />
      {info && (
        <>
          <View style={[styles.panel, { width, height: width }]}>
            <LinearGradient
              colors={theme.getLinearColor()}
              style={[styles.disc, { width: width * 0.6, height: width * 0.6 }]}
            >
              <Picture of="shop" size={56} />
              <Text style={{ color: look.card }}>当前版本号</Text>
              <Text style={styles.version}>{info.oldVersion}</Text>
            </LinearGradient>
          </View>
          <View style={styles.foot}>
            {info.dotShow && (
              <>
                <Submit text="立即更新" isLinear boxStyle={styles.button} onClick={() => update(info)} />
                <Text>{`最新版本号${info.latestVersion}`}</Text>
              </>
            )}
            <Text style={{ fontSize: 12, color: look.soft }}>{copyright}</Text>
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', justifyContent: 'center' },
  disc: { borderRadius: 999, alignItems: 'center', justifyContent: 'center', gap: 4 },
  version: { fontSize: 32, fontWeight: '700', color: look.card },
  foot: { marginTop: 'auto', paddingBottom: 24 + device.insets.bottom, alignItems: 'center', gap: look.gap },
  button: { width: '60%', height: 40, borderRadius: 20 },
});
