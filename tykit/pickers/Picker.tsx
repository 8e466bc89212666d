import { cloneElement, type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { noop } from '../../core/state/store';
import { device } from '../../platform/device';
import { Icon } from '../Icon';
import { look } from '../look';
import { Modal } from '../Modal';
import { platformConst } from '../platformConst';
import { Sheet } from '../Sheet';
import { Tap } from '../Tap';
import { Text } from '../Text';

export interface Option {
  value: number | string;
  label: string;
}

export interface PickerProps {
  data: readonly Option[];
  /** The chosen value, in a list of one. */
  value?: readonly (number | string)[];
  title?: string;
  disabled?: boolean;
  onChange?: (selection: Option['value'][]) => void;
  /** The control that opens it. */
  children: ReactElement<{ onPress?: () => void }>;
}

/** A sheet from below with a column of options. */
export function Picker({ data, value, title = '', disabled = false, onChange = noop, children }: PickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [chosen, setChosen] = useState(value?.[0]);
  const open = () => {
    setChosen(value?.[0]);
    setIsOpen(true);
  };
  const close = () => setIsOpen(false);
  const confirm = () => {
    close();
    if (chosen !== undefined) onChange([chosen]);
  };
  return (
    <>
      {cloneElement(children, { onPress: disabled ? undefined : open })}
      <Modal transparent visible={isOpen} animationType="fade" onRequestClose={close}>
        <Sheet visible={isOpen} onDismiss={close} style={{ paddingBottom: device.insets.bottom }}>
          <View style={styles.header}>
            <Tap label="取消" onPress={close} style={styles.button}>
              <Text>取消</Text>
            </Tap>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <Tap label="确定" onPress={confirm} style={styles.button}>
              <Text style={{ color: platformConst.mainColor }}>确定</Text>
            </Tap>
          </View>
          <ScrollView style={{ maxHeight: 320 }}>
            {data.map((option) => {
              const isChosen = String(option.value) === String(chosen);
              return (
                <Tap
                  key={option.value}
                  label={option.label}
                  role="radio"
                  checked={isChosen}
                  onPress={() => setChosen(option.value)}
                  style={styles.option}
                >
                  <Text style={isChosen && { color: platformConst.mainColor }}>{option.label}</Text>
                  {isChosen && <Icon name="check" size={16} color={platformConst.mainColor} />}
                </Tap>
              );
            })}
          </ScrollView>
        </Sheet>
      </Modal>
    </>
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
  option: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
