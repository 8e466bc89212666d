import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Events } from '~/core/events';
import { msg, tip } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { AccessibilityLabel } from '~/tykit/constants';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const { UPDATE_NOW, NOT_REMIND, COLSE } = AccessibilityLabel.UPDATE_MODAL;

/** Offers an update of the app. A forced update can't be dismissed. */
export function UpdateModal() {
  const [offer, setOffer] = useState<Events['upgrade-modal:visible']>();
  useEffect(() => msg.on('upgrade-modal:visible', (next) => setOffer(next.modalVisible ? next : undefined)), []);
  const close = () => setOffer(undefined);
  if (!offer) return null;

  const { latestVersion, androidAddress, appAddress, forceUpdateFlag } = offer.upgradeInfo;
  const update = async () => {
    const address = device.isAndroid ? androidAddress : appAddress;
    if (!address || !(await openOutside(address))) tip('无法打开下载地址');
  };
  const mute = () => {
    void storage.setJson(cache.DO_NOT_NOTICE_AGAIN, { cacheVersion: latestVersion });
    close();
  };
  return (
    <Layer title="发现新版本" onBack={forceUpdateFlag ? undefined : close} style={styles.mask}>
      <View style={styles.card}>
        <Text style={styles.title}>{`发现新版本 ${latestVersion ?? ''}`}</Text>
        <ScrollView style={styles.text}>
          <Text style={{ lineHeight: 22 }}>{offer.upgradeDesc.replace(/<br\s*\/?>/gi, '\n')}</Text>
        </ScrollView>
        <Tap label="立即更新" id={UPDATE_NOW} onPress={update} style={styles.button}>
          <LinearGradient {...gradient(...theme.getLinearColor())} style={StyleSheet.absoluteFill} />
          <Text style={{ fontSize: 16, color: theme.getThemeTextColor() }}>立即更新</Text>
        </Tap>
        {!forceUpdateFlag && (
          <Tap label="不再提醒" id={NOT_REMIND} onPress={mute} style={styles.mute}>
            <Text style={{ color: look.soft }}>不再提醒</Text>
          </Tap>
        )}
      </View>
      {!forceUpdateFlag && <RoundClose id={COLSE} onPress={close} />}
    </Layer>
  );
}

const styles = StyleSheet.create({
  mask: { backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: { width: '80%', padding: 20, paddingBottom: 12, borderRadius: look.radius, backgroundColor: look.card },
  title: { fontSize: 17, fontWeight: '600', textAlign: 'center' },
  text: { maxHeight: 240, marginVertical: 16, flexGrow: 0 },
  button: { height: 44, borderRadius: 22, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  mute: { height: 40, alignItems: 'center', justifyContent: 'center' },
});
