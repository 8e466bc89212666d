import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { pickPhoto, takePhoto } from '../../platform/photos';
import { Icon } from '../Icon';
import { look } from '../look';
import { Spinner } from '../page/Loading';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { PhotoSourceSheet } from './PhotoSourceSheet';
import { type PhotoSource, withPhotoAccess } from './photoAccess';
import { acceptPhoto, uploadPhoto } from './uploadPhoto';

interface UploadProps {
  /** Told the address of the uploaded picture, or an empty text when it could not be uploaded. */
  onChange: (address: string) => void;
  /** Megabytes that a picture must stay below. */
  size?: number;
  /** Awaited before a picture that is fit to be uploaded is sent. */
  beforeUpload?: () => unknown;
  /** A line of text instead of a tile. */
  customStyle?: boolean;
  /** Of the tile. */
  labelStyle?: StyleProp<ViewStyle>;
  /** Of the tile's icon. */
  picStyle?: StyleProp<ViewStyle>;
}

/** Adds a picture: taken with the camera or chosen from the album, and uploaded at once. The owner shows it. */
export function Upload({ onChange, size = 5, beforeUpload, customStyle, labelStyle, picStyle }: UploadProps) {
  const [isChoosing, setChoosing] = useState(false);
  const [isUploading, setUploading] = useState(false);

  async function upload(source: PhotoSource): Promise<void> {
    const photo = acceptPhoto(await (source === 'camera' ? takePhoto() : pickPhoto()), size);
    if (!photo) return;
    setUploading(true);
    let address = '';
    try {
      await beforeUpload?.();
      address = await uploadPhoto(photo);
    } catch {
      // The owner's own step failed: there is nothing to upload.
    }
    setUploading(false);
    onChange(address);
  }

  return (
    <>
      <Tap
        label="上传图片"
        disabled={isUploading}
        reach={customStyle ? 12 : 0}
        onPress={() => setChoosing(true)}
        style={customStyle ? styles.line : [styles.tile, labelStyle]}
      >
        {isUploading ? (
          <Spinner size={16} />
        ) : (
          <View style={!customStyle && picStyle}>
            <Icon name="add" size={customStyle ? 14 : 24} color={look.soft} />
          </View>
        )}
        {customStyle && <Text style={{ fontSize: 12 }}>上传图片</Text>}
      </Tap>
      <PhotoSourceSheet
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        onChoose={(source) => void withPhotoAccess(source, () => void upload(source))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 50,
    height: 50,
    borderRadius: look.radius,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.muted,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
