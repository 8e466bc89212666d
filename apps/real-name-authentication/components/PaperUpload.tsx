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
  /** Called after an upload, with the server's reference and the photo's place on this device. */
  onChange: (reference: string, src: string) => void;
}

/** Uploads a photo of one side of a card. These photos go to a private store, apart from other pictures. */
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
