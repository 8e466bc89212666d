import { useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { msg, tip } from '~/core/msg';
import { Runs } from '~/core/util/runs';
import { Camera, type CameraHandle, type ReadCode } from '~/platform/Camera';
import { pickPhoto } from '~/platform/photos';
import { toSettings } from '~/tykit/device/toSettings';
import { useCameraAccess } from '~/tykit/device/useCameraAccess';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { useBackKey } from '~/tykit/page/useBackKey';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { withPhotoAccess } from '~/tykit/upload/photoAccess';
import { PictureSweep, ScanFrame } from './ScanFrame';
import { searchCode, searchPicture, show } from './search';

/** Finds goods by a photo of them, or by their barcode. */
export default function CameraSearch() {
  const isAllowed = useCameraAccess();
  const [imageUri, setImageUri] = useState<string>();
  const [isScan, setScan] = useState(false);
  const camera = useRef<CameraHandle>(null);
  const [runs] = useState(() => new Runs());
  // The camera reports a code again and again while it sees it. Only the first report counts.
  const isReading = useRef(false);
  const callOff = () => {
    runs.end();
    isReading.current = false;
  };
  const isInFront = useIsInFront();

  const search = async (uri: string) => {
    callOff();
    const isLate = runs.join();
    setImageUri(uri);
    const answer = await searchPicture(uri);
    if (isLate()) return;
    setImageUri(undefined);
    show(answer);
  };
  const takePicture = async () => {
    const uri = await camera.current?.takePicture();
    if (uri) await search(uri);
    else tip('拍照失败，请重试');
  };
  const selectFromGallery = () =>
    void withPhotoAccess('photos', async () => {
      const photo = await pickPhoto();
      if (typeof photo === 'object') await search(photo.uri);
    });
  const canclePicture = () => {
    callOff();
    setImageUri(undefined);
  };
  const onReadCode = async (code: ReadCode) => {
    if (isReading.current) return;
    isReading.current = true;
    const isLate = runs.join();
    const answer = await searchCode(code);
    if (isLate()) return;
    isReading.current = false;
    setScan(false);
    show(answer);
  };
  const endScan = () => {
    callOff();
    setScan(false);
  };
  useBackKey(isScan, endScan);

  return (
    <View style={styles.page}>
      <StatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      {imageUri ? (
        <>
          <Image source={{ uri: imageUri }} contentFit="contain" style={StyleSheet.absoluteFill} />
          <PictureSweep />
        </>
      ) : (
        isAllowed &&
        isInFront && (
          <Camera
            ref={camera}
            codes={isScan ? ['code128', 'ean13'] : undefined}
            onReadCode={(code) => void onReadCode(code)}
          />
        )
      )}
      {!imageUri && isAllowed === false && (
        <Tap label="打开相机权限" onPress={toSettings} style={styles.refused}>
          <Text style={styles.other}>需要相机权限才能拍照搜索，点击去设置</Text>
        </Tap>
      )}
      {isScan && <ScanFrame />}
      <Tap label="返回" reach={12} onPress={isScan ? endScan : () => msg.emit('router: back')} style={styles.back}>
        <Icon name="back" size={20} color="#fff" />
      </Tap>
      {imageUri ? (
        <View style={styles.controls}>
          <Tap label="取消" onPress={canclePicture} style={styles.round}>
            <Icon name="close" size={28} color="#fff" />
          </Tap>
        </View>
      ) : (
        !isScan && (
          <View style={styles.controls}>
            <Tap label="拍照搜索" onPress={() => void takePicture()} style={[styles.round, styles.shutter]} />
            <View style={styles.modes}>
              <Tap label="相册" reach={12} onPress={selectFromGallery}>
                <Text style={styles.other}>相册</Text>
              </Tap>
              <Text style={{ color: '#fff' }}>拍照</Text>
              <Tap label="扫一扫" reach={12} onPress={() => setScan(true)}>
                <Text style={styles.other}>扫一扫</Text>
              </Tap>
            </View>
          </View>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000', overflow: 'hidden' },
  back: { position: 'absolute', top: 50, left: 20, width: 20, height: 20 },
  controls: { position: 'absolute', bottom: 80, left: 0, right: 0, alignItems: 'center', gap: 24 },
  round: {
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  shutter: { borderWidth: 4, borderColor: 'rgba(255, 255, 255, 0.5)', backgroundColor: '#fff' },
  modes: { flexDirection: 'row', gap: 40 },
  refused: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  other: { color: 'rgba(255, 255, 255, 0.6)' },
});
