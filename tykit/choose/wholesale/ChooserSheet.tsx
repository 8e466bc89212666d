import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { noop } from '../../../core/state/store';
import { device } from '../../../platform/device';
import { useKeyboardHeight } from '../../../uilib/useKeyboardHeight';
import { Icon } from '../../Icon';
import { look } from '../../look';
import { Modal } from '../../Modal';
import { Sheet } from '../../Sheet';
import { Tap } from '../../Tap';
import { BuyButtons } from '../retail/BuyButtons';
import type { ButtonAction, ChooserButton } from '../retail/buttons';
import { LoadingStrip } from '../retail/LoadingStrip';

/** Without the keyboard. */
const HIGHEST = 560;
const NOTHING = { add: noop, pay: noop, confirm: noop, buyCycle: noop };

interface ChooserSheetProps {
  visible: boolean;
  onDismiss: () => void;
  /** The goods, above what scrolls. */
  head: ReactNode;
  /** The sum of what is chosen, above the buttons. */
  sum: ReactNode;
  buttons: readonly ChooserButton[];
  actions: Partial<Record<ButtonAction, () => unknown>>;
  goodsName?: string;
  /** Each new number runs the loading strip over the buttons. */
  changes?: number;
  children: ReactNode;
}

/** The sheet in which goods are chosen: what they are, how they can be had, and the buttons. */
export function ChooserSheet({ visible, onDismiss, head, sum, changes = 0, children, ...props }: ChooserSheetProps) {
  const keyboardHeight = useKeyboardHeight();
  const { height } = useWindowDimensions();
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onDismiss}>
      <Sheet
        visible={visible}
        onDismiss={onDismiss}
        style={{
          maxHeight: Math.min(HIGHEST + keyboardHeight, height - device.insets.top),
          paddingBottom: keyboardHeight || device.insets.bottom,
        }}
      >
        <View style={styles.head}>
          {head}
          <Tap label="关闭" onPress={onDismiss} style={styles.close}>
            <Icon name="close" color={look.soft} />
          </Tap>
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: 0 }} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
        <View style={styles.foot}>
          {sum}
          <View>
            <BuyButtons
              buttons={props.buttons}
              actions={{ ...NOTHING, ...props.actions }}
              goodsName={props.goodsName}
              onStart={noop}
            />
            <LoadingStrip run={changes} />
          </View>
        </View>
      </Sheet>
    </Modal>
  );
}

const styles = StyleSheet.create({
  head: { padding: look.edge, paddingBottom: 0 },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { padding: look.edge, gap: 20 },
  foot: { margin: look.edge, marginTop: look.gap, gap: look.gap },
});
