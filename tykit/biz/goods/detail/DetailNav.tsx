import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import { isKeyboardFocus } from '~/platform/keyboardFocus';
import { Icon, type IconName } from '~/tykit/Icon';
import { platformConst } from '~/tykit/platformConst';
import { KEYS_TOP } from '~/tykit/slider/SliderTabs';
import { Tap } from '~/tykit/Tap';

interface GoodsDetailNavProps {
  /** The scroll position of the page. The buttons fade out with it. */
  stickyScrollY?: Animated.Value;
  /** Opens the menu; absent if there is none. */
  onMenu?: () => void;
  /** Called when a keyboard focuses one of the buttons, which may be out of view. */
  onReach?: () => void;
  /** Further buttons, beside the menu's. */
  children?: ReactNode;
}

const TOP_OF_PAGE = new Animated.Value(0);

/** The buttons over the pictures of the goods. */
export function GoodsDetailNav({ stickyScrollY = TOP_OF_PAGE, onMenu, onReach, children }: GoodsDetailNavProps) {
  const { screenWidth } = platformConst;
  const gone = screenWidth - 280;
  const style = {
    opacity: stickyScrollY.interpolate({
      inputRange: [0, screenWidth - 300],
      outputRange: [1, 0],
      extrapolate: 'clamp',
    }),
    // Faded buttons move off the screen, so that they can't be pressed.
    transform: [
      {
        translateY: stickyScrollY.interpolate({
          inputRange: [0, gone, gone + 1],
          outputRange: [0, 0, -120],
          extrapolate: 'clamp',
        }),
      },
    ],
  };
  const reach = (event: { target: unknown }) => {
    if (isKeyboardFocus(event)) onReach?.();
  };
  return (
    <>
      <Animated.View onFocus={reach} style={[styles.key, { left: 12 }, style]}>
        <Key label="返回" icon="back" onPress={() => msg.emit('router: back')} />
      </Animated.View>
      <Animated.View onFocus={reach} style={[styles.key, styles.right, style]}>
        {children}
        {onMenu && <Key label="更多" icon="more" onPress={onMenu} />}
      </Animated.View>
    </>
  );
}

const Key = ({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) => (
  <Tap label={label} reach={8} onPress={onPress} style={styles.circle}>
    <Icon name={icon} size={18} color="#FFFFFF" />
  </Tap>
);

const styles = StyleSheet.create({
  key: { position: 'absolute', top: KEYS_TOP, zIndex: 99 },
  right: { right: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
});
