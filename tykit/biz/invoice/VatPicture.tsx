import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Upload } from '~/tykit/upload/Upload';

const sample = require('../account/sampleLicence.jpg');

interface VatPictureProps {
  label: string;
  src?: string | null;
  onChange: (address: string) => void;
}

/** The photo of a document that proves a company's VAT qualification, beside an example. */
export function VatPicture({ label, src, onChange }: VatPictureProps) {
  const [picture, setPicture] = useState<string | number>();
  const close = () => setPicture(undefined);
  return (
    <View style={styles.row}>
      <View style={{ flex: 1, gap: 4 }}>
        <Text>{label}</Text>
        <Text style={{ fontSize: 12, color: look.soft }}>请上传清晰的彩色图片，大小不超过5M</Text>
      </View>
      {src ? (
        <View>
          <TYImage src={src} resizeMode="cover" style={styles.picture} />
          <Tap label={`查看${label}`} reach={8} onPress={() => setPicture(imageAddress(src))} style={styles.eye}>
            <Icon name="show" size={14} color="#FFFFFF" />
          </Tap>
          <Tap label={`删除${label}`} reach={8} onPress={() => onChange('')} style={styles.remove}>
            <Icon name="close" size={10} color="#FFFFFF" />
          </Tap>
        </View>
      ) : (
        <Upload labelStyle={styles.picture} onChange={(address) => address && onChange(address)} />
      )}
      <Tap label={`${label}示例`} onPress={() => setPicture(sample)} style={styles.picture}>
        <Image source={sample} contentFit="cover" style={StyleSheet.absoluteFill} />
        <View style={styles.veil}>
          <Text style={{ fontSize: 12, color: '#FFFFFF' }}>示例</Text>
        </View>
      </Tap>
      <Modal title={label} transparent visible={picture !== undefined} animationType="fade" onRequestClose={close}>
        <Tap label="关闭" onPress={close} style={styles.over}>
          <Image source={picture} contentFit="contain" style={styles.large} />
        </Tap>
      </Modal>
    </View>
  );
}

const SIZE = 55;

const styles = StyleSheet.create({
  row: { padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  picture: { width: SIZE, height: SIZE, borderRadius: 4, overflow: 'hidden' },
  eye: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 20,
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.dim,
  },
  remove: {
    position: 'absolute',
    top: -8,
    right: -8,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.dim,
  },
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.dim },
  over: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  large: { width: '100%', height: '60%', transform: [{ scale: 0.57 }] },
});
