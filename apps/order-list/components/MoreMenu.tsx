import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { isFillBtn } from '~/tykit/biz/orders/buttons';
import { OperationButton } from '~/tykit/biz/orders/OperationButton';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import type { OrderListStore } from '../store';

const WIDTH = 95;
const LINE = 36;

/** A pop-up with an order's further buttons, at the touched place. */
export const MoreMenu = Relax<OrderListStore>()(
  ['more', 'handleReceiveChildren', 'operate'],
  ({ relaxProps: { more, handleReceiveChildren, operate } }) => {
    const { height: room } = useWindowDimensions();
    if (!more) return null;
    const { order, texts, available, pageX, pageY } = more;
    const close = () => handleReceiveChildren();
    const height = LINE * texts.length + 10;
    const below = pageY + (room >= 812 ? 13 : 36);
    const isAbove = below + height > room;
    return (
      <Layer title="更多操作" onBack={close} style={{ zIndex: 1_000 }}>
        <Pressable accessibilityLabel="关闭" onPress={close} style={StyleSheet.absoluteFill} />
        <View
          style={[
            styles.box,
            { left: Math.max(look.edge, pageX - 7), top: isAbove ? pageY - 13 - height : below, height },
          ]}
        >
          <View style={[styles.tip, isAbove ? { bottom: -4 } : { top: -4 }]} />
          {texts.map((text) => (
            <OperationButton
              key={text}
              text={text}
              isFilled={isFillBtn(text, available)}
              onPress={() => {
                close();
                return operate(text, order);
              }}
            />
          ))}
        </View>
      </Layer>
    );
  },
);

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    width: WIDTH,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: look.radius,
    backgroundColor: look.card,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.16)',
  },
  tip: {
    position: 'absolute',
    left: 14,
    width: 10,
    height: 10,
    backgroundColor: look.card,
    transform: [{ rotate: '45deg' }],
  },
});
