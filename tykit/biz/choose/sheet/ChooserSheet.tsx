import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScroll } from '~/tykit/form/FormScroll';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Sheet } from '~/tykit/modal/Sheet';
import { Tap } from '~/tykit/Tap';
import { BuyButtons } from './BuyButtons';
import { LoadingStrip } from './LoadingStrip';

const HIGHEST = 560;

interface ChooserSheetProps extends ComponentProps<typeof BuyButtons> {
  visible: boolean;
  onDismiss: () => void;
  /** The goods, above the scrolling part. */
  head: ReactNode;
  /** The chosen amount, above the buttons. It stays visible while the rest scrolls, and when the keyboard is open. */
  sum?: ReactNode;
  /** Each new number runs the loading strip over the buttons. */
  changes?: number;
  children: ReactNode;
}

/** The sheet in which goods are chosen: the goods, their options and the buttons. */
export function ChooserSheet({ visible, onDismiss, head, sum, changes = 0, children, ...buttons }: ChooserSheetProps) {
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onDismiss}>
      <Sheet visible={visible} title="选择规格和数量" onDismiss={onDismiss} style={{ maxHeight: HIGHEST }}>
        <View style={styles.head}>
          {head}
          <Tap label="关闭" onPress={onDismiss} style={styles.close}>
            <Icon name="close" color={look.soft} />
          </Tap>
        </View>
        <FormScroll style={{ flexGrow: 0 }} contentContainerStyle={styles.content}>
          {children}
        </FormScroll>
        <View style={styles.foot}>
          {sum}
          <View>
            <BuyButtons {...buttons} />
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
