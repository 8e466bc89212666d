import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { config } from '~/core/config';
import { imageAddress } from '~/core/imageAddress';
import { tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';
import { type Picked, pickPhoto, takePhoto } from '~/platform/photos';
import { Icon } from '~/tykit/Icon';
import { FallbackImage } from '~/tykit/image/FallbackImage';
import { GOING } from '~/tykit/modal/turns';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { useNoteUpload } from '~/tykit/upload/underWay';
import { uiStyleVariables as ui } from '~/uilib/variables';
import { DialogLayer } from '../modal/DialogLayer';
import { uploadImageUtils } from './uploadImageUtils';

interface UploadImageProps {
  /** Addresses of the present pictures. The owner holds them. */
  images?: readonly string[];
  /** The largest number of pictures. */
  max?: number;
  onChange?: (images: string[]) => void;
}

const EXTENSIONS = ['.jpg', '.jpeg', '.png', '.gif'];
const MEGABYTES = 5;
const uploadUrl = `${config.BFF_HOST}/common/uploadResource?resourceType=IMAGE`;

/** Tiles with the pictures, and one for adding a picture. */
export function UploadImage({ images = [], max = 9, onChange = noop }: UploadImageProps) {
  const [isChoosing, setIsChoosing] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const noteUpload = useNoteUpload();

  // The latest pictures: the user may remove one while another is being uploaded.
  const latest = useRef(images);
  latest.current = images;

  const add = (kind: 'photos' | 'camera', pick: () => Promise<Picked>) => {
    setIsChoosing(false);
    setTimeout(uploadImageUtils.checkRight, GOING, kind, async () => {
      const photo = await pick().catch(() => 'none' as const);
      if (photo === 'no camera') return tip('功能不可用');
      if (photo === 'none') return;
      const name = (photo.name ?? photo.uri.slice(photo.uri.lastIndexOf('/') + 1)).toLowerCase();
      const mimeType = photo.file?.type || `image/${name.slice(name.lastIndexOf('.') + 1)}`;
      if (!uploadImageUtils.checkFile(mimeType, photo.size ?? 0, MEGABYTES, EXTENSIONS)) return;
      let address: string | undefined;
      setIsSending(true);
      const end = noteUpload();
      await uploadImageUtils.uploadImage(uploadUrl, photo, name, (text) => {
        const answer = parseJson<ApiResponse<string[]>>(text);
        if (answer && succeeded(answer)) address = answer.context?.[0];
      });
      setIsSending(false);
      if (address) onChange([...latest.current, address]);
      else tip('上传失败');
      end();
    });
  };

  return (
    <View style={styles.tiles}>
      {images.map((image, at) => (
        <View key={`${at}${image}`} style={styles.tile}>
          <FallbackImage source={imageAddress(image)} style={StyleSheet.absoluteFill} />
          <Tap
            label="删除图片"
            reach={12}
            onPress={() => onChange(images.filter((_image, other) => other !== at))}
            style={styles.remove}
          >
            <Icon name="close" size={12} color={ui.color_white} />
          </Tap>
        </View>
      ))}
      {images.length < max && (
        <Tap label="上传图片" disabled={isSending} onPress={() => setIsChoosing(true)} style={styles.tile}>
          {isSending ? <Spinner size={20} /> : <Icon name="add" size={15} color={ui.color_grey_99} />}
        </Tap>
      )}
      {isChoosing && (
        <DialogLayer onDismiss={() => setIsChoosing(false)}>
          <View style={styles.card}>
            <Text style={{ textAlign: 'center' }}>上传图片</Text>
            <Choice text="拍照" onPress={() => add('camera', takePhoto)} />
            <Choice text="从相册选择" onPress={() => add('photos', pickPhoto)} />
            <Text style={styles.note}>{`图片大小不超过${MEGABYTES}M`}</Text>
            <Tap label="取消" reach={12} onPress={() => setIsChoosing(false)} style={{ alignSelf: 'flex-end' }}>
              <Text>取消</Text>
            </Tap>
          </View>
        </DialogLayer>
      )}
    </View>
  );
}

const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Tap label={text} onPress={onPress} style={{ paddingVertical: 10 }}>
    <Text style={{ fontSize: ui.font_size_18, lineHeight: 22 }}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: {
    width: 82,
    height: 82,
    margin: 4,
    borderRadius: ui.border_radius_6,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ui.color_grey_f5,
  },
  remove: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 16,
    height: 16,
    borderRadius: ui.border_radius_12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  card: {
    width: ui.screen_width * 0.777,
    paddingTop: 28,
    paddingHorizontal: 20,
    paddingBottom: 20,
    gap: 4,
    borderRadius: ui.spacing_8,
    backgroundColor: ui.color_white,
  },
  note: { fontSize: ui.font_size_12, color: ui.color_grey_99 },
});
