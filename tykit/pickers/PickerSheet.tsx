import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '../look';
import { Modal } from '../modal/Modal';
import { Sheet } from '../modal/Sheet';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface PickerSheetProps {
  visible: boolean;
  title: string;
  onCancel: () => void;
  onConfirm: () => void;
  children: ReactNode;
}

/** A sheet for a choice that counts only once it is confirmed. */
export function PickerSheet({ visible, title, onCancel, onConfirm, children }: PickerSheetProps) {
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onCancel}>
      <Sheet visible={visible} title={title} onDismiss={onCancel}>
        <View style={styles.header}>
          <Tap label="取消" onPress={onCancel} style={styles.button}>
            <Text>取消</Text>
          </Tap>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Tap label="确定" onPress={onConfirm} style={styles.button}>
            <Text style={{ color: platformConst.mainColor }}>确定</Text>
          </Tap>
        </View>
        {children}
      </Sheet>
    </Modal>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: look.hairline,
  },
  button: { height: 48, paddingHorizontal: 16, justifyContent: 'center' },
  title: { flex: 1, fontSize: 16, textAlign: 'center' },
});
