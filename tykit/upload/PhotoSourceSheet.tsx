import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';
import { Beside } from '../modal/Beside';
import { Modal } from '../modal/Modal';
import { GOING } from '../modal/turns';
import { Tap } from '../Tap';
import { Text } from '../Text';
import type { PhotoSource } from './photoAccess';

interface PhotoSourceSheetProps {
  onClose: () => void;
  /** Called once the sheet has closed. */
  onChoose: (source: PhotoSource) => void;
}

/** Asks whether to take a photo or to choose one from the album. */
export function PhotoSourceSheet({ onClose, onChoose }: PhotoSourceSheetProps) {
  const choose = (source: PhotoSource) => {
    onClose();
    setTimeout(onChoose, GOING, source);
  };
  return (
    <Modal title="上传图片" transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <Beside onPress={onClose} />
        <View style={styles.box}>
          <Choice text="拍照" onPress={() => choose('camera')} />
          <View style={styles.line} />
          <Choice text="我的相册" onPress={() => choose('photos')} />
        </View>
        <View style={styles.box}>
          <Choice text="取消" onPress={onClose} />
        </View>
      </View>
    </Modal>
  );
}

function Choice({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Tap label={text} onPress={onPress} style={styles.choice}>
      <Text style={styles.text}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    justifyContent: 'flex-end',
    gap: 8,
    padding: 12,
    paddingBottom: 12 + device.insets.bottom,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  box: { borderRadius: 12, overflow: 'hidden', backgroundColor: look.card },
  choice: { height: 56, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 20, color: '#007AFF' },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: look.hairline },
});
