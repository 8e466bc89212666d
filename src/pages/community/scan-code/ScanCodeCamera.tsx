import { type ReactNode, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { msg, tip } from '~/core/msg';
import { Camera, readQRCode } from '~/platform/Camera';
import { device } from '~/platform/device';
import { pickPhoto } from '~/platform/photos';
import { withPermission } from '~/tykit/device/permission';
import { toSettings } from '~/tykit/device/toSettings';
import { useCameraAccess } from '~/tykit/device/useCameraAccess';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { useSweep } from '~/tykit/progress/useSweep';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DialogCard } from '~/uilib/components/modal/DialogCard';

const SIDE = 255;
const UNREADABLE = '请检查核销码是否正确';

/** The camera reports a code again and again, so further readings are ignored for this many milliseconds. */
const REST = 3_000;
let restsUntil = 0;

const tellNoPhotos = () =>
  Confirm({
    title: '提示',
    text: device.isAndroid ? '暂时无法获取到存储授权' : '暂时无法获取到相册授权',
    cancelText: '取消',
    okText: '打开设置',
    okFn: toSettings,
  });

interface ScanCodeCameraProps {
  onRead: (code: string) => void;
  onType: () => void;
}

/** Reads a pick-up code with the camera or from a picture. */
export function ScanCodeCamera({ onRead, onType }: ScanCodeCameraProps) {
  const isAllowed = useCameraAccess();
  const [isFlash, setFlash] = useState(false);
  const isInFront = useIsInFront();

  const read = (code: string | undefined) => (code ? onRead(code) : tip(UNREADABLE));
  const readSeen = ({ data }: { data: string }) => {
    if (Date.now() < restsUntil) return;
    restsUntil = Date.now() + REST;
    read(data);
  };
  const readPicture = () =>
    void withPermission(
      'photos',
      [{ permission: 'photos', refused: '' }],
      async () => {
        const picked = await pickPhoto();
        if (typeof picked === 'object') read(await readQRCode(picked.uri));
        else tip('您已取消上传图片');
      },
      tellNoPhotos,
    ).catch(() => undefined);
  return (
    <View style={{ flex: 1 }}>
      {isAllowed && isInFront && <Camera codes={['qr', 'code128']} onReadCode={readSeen} hasTorch={isFlash} />}
      <View style={styles.middle}>{isAllowed === false ? <Refused /> : <Frame />}</View>
      <View style={styles.keys}>
        <Key label="手动输入码" icon="edit" onPress={onType} />
        <Key label="手电筒" icon="torch" isOn={isFlash} onPress={() => setFlash(!isFlash)} />
        <Key label="照片" icon="photo" onPress={readPicture} />
      </View>
    </View>
  );
}

function Frame(): ReactNode {
  const translateY = useSweep(2_500, Easing.linear).interpolate({ inputRange: [0, 1], outputRange: [0, SIDE - 2] });
  return (
    <>
      <View style={styles.frame}>
        <Animated.View style={[styles.line, { transform: [{ translateY }] }]} />
      </View>
      <Text style={styles.white}>请扫描核销码</Text>
    </>
  );
}

/** Shown instead of the camera's picture when access is refused. The code can still be typed. */
const Refused = () => (
  <DialogCard
    title="暂时无法获取到相机和麦克风授权"
    buttons={[
      { text: '取消', onPress: () => msg.emit('router: back') },
      { text: '打开设置', onPress: toSettings },
    ]}
  />
);

interface KeyProps {
  label: string;
  icon: IconName;
  isOn?: boolean;
  onPress: () => void;
}
const Key = ({ label, icon, isOn, onPress }: KeyProps) => (
  <Tap label={label} selected={isOn} onPress={onPress} style={styles.key}>
    <View style={[styles.round, isOn && { backgroundColor: '#fff' }]}>
      <Icon name={icon} size={24} color={isOn ? '#000' : '#fff'} />
    </View>
    <Text style={styles.white}>{label}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  frame: { width: SIDE, height: SIDE, alignItems: 'center', borderWidth: 1, borderColor: '#fff', overflow: 'hidden' },
  line: { width: 250, height: 2, backgroundColor: look.wrong },
  white: { color: '#fff' },
  keys: { flexDirection: 'row', justifyContent: 'space-around', paddingBottom: device.insets.bottom + 40 },
  key: { width: 96, alignItems: 'center', gap: 8 },
  round: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
  },
});
