import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '../Icon';
import { look } from '../look';
import { Spinner } from '../page/Loading';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { type PhotoUpload, usePhotoUpload } from './usePhotoUpload';

interface UploadProps extends PhotoUpload {
  /** A line of text instead of a tile. */
  customStyle?: boolean;
  /** Style of the tile. */
  labelStyle?: StyleProp<ViewStyle>;
  /** Style of the tile's icon. */
  picStyle?: StyleProp<ViewStyle>;
}

/** Adds a picture from the camera or the album, and uploads it at once. The owner shows the picture. */
export function Upload({ onChange, size, beforeUpload, customStyle, labelStyle, picStyle }: UploadProps) {
  const { isUploading, choose, sheet } = usePhotoUpload({ onChange, size, beforeUpload });
  return (
    <>
      <Tap
        label="上传图片"
        disabled={isUploading}
        reach={customStyle ? 12 : 0}
        onPress={choose}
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
      {sheet}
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
