import { cloneElement, type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '../Icon';
import { platformConst } from '../platformConst';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { PickerSheet } from './PickerSheet';

export interface Option {
  value: number | string;
  label: string;
}

export interface PickerProps {
  data: readonly Option[];
  /** The chosen value, as an array with one entry. */
  value?: readonly (number | string)[];
  title?: string;
  disabled?: boolean;
  onChange?: (selection: Option['value'][]) => void;
  /** The control that opens the sheet. */
  children: ReactElement<{ onPress?: () => void }>;
}

/** A sheet with a column of options. */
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
      <PickerSheet visible={isOpen} title={title} onCancel={close} onConfirm={confirm}>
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
      </PickerSheet>
    </>
  );
}

const styles = StyleSheet.create({
  option: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
