import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Spinner } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { usePhotoUpload } from '~/tykit/upload/usePhotoUpload';
import type { Paper } from '../enrolment';
import { PaperPicture } from './PaperPicture';

interface PaperUploadProps {
  name: Paper;
  label: string;
  src?: string;
  /** The server has taken a picture: by what it knows it, and where it lies on this device. */
  onChange: (reference: string, src: string) => void;
}

/** Photographs a side of a card. It goes to a place of its own, where nobody else finds it. */
export function PaperUpload({ name, label, src, onChange }: PaperUploadProps) {
  const { isUploading, choose, sheet } = usePhotoUpload({
    send: (body) => ask('POST /ledgeraccount/uploadResource', { body }),
    onChange: (reference, photo) => photo && onChange(reference, photo.uri),
  });
  return (
    <View style={{ flex: 1, maxWidth: 220 }}>
      <Tap label={label} disabled={isUploading} onPress={choose} style={{ gap: 8 }}>
        <PaperPicture name={name} src={src} />
        <View style={styles.line}>
          {isUploading ? <Spinner size={14} /> : <Icon name="upload" size={14} color={look.soft} />}
          <Text style={styles.label}>{label}</Text>
        </View>
      </Tap>
      {sheet}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'center', gap: 4 },
  label: { flexShrink: 1, fontSize: 12, color: look.soft },
});
