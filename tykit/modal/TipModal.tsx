import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { AccessibilityInfo, Dimensions, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { AccessibilityLabel } from '../constants';
import { Icon } from '../Icon';
import { Image } from '../image/Image';
import { look } from '../look';
import { Text } from '../Text';

interface TipModalProps {
  visible?: boolean;
  text?: string;
  /** "success", "warning" or a picture's address. */
  icon?: string;
  /** Darkens the screen behind the message. */
  modal?: boolean;
  /** Milliseconds until the message disappears. */
  time?: number;
  onTipDisappear?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A short message that disappears by itself. A new text replaces the old one, but doesn't extend the time. */
export function TipModal({
  visible = false,
  text = '',
  icon = '',
  modal = false,
  time = 2_000,
  onTipDisappear = noop,
  style,
}: TipModalProps) {
  const [shown, setShown] = useState(visible);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const disappeared = useEffectEvent(onTipDisappear);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text is shown again
  useEffect(() => {
    if (!visible) return;
    setShown(true);
    // Browsers announce an alert by themselves, phones don't.
    AccessibilityInfo.announceForAccessibility(text);
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      setShown(false);
      disappeared();
    }, time);
  }, [visible, text, icon, time]);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!shown) return null;
  return (
    <TipModalBox modal={modal} style={style}>
      <TipIcon icon={icon} />
      <Text role="alert" testID={AccessibilityLabel.TIPS.MESSAGE} style={styles.text}>
        {text}
      </Text>
    </TipModalBox>
  );
}

function TipIcon({ icon }: { icon: string }) {
  if (!icon) return null;
  return (
    <View style={{ marginRight: 5 }}>
      {icon === 'success' || icon === 'warning' ? (
        <Icon name={icon === 'success' ? 'checked' : 'alert'} size={25} color="#fff" />
      ) : (
        <Image source={icon} style={{ width: 25, height: 25 }} />
      )}
    </View>
  );
}

interface TipModalBoxProps {
  modal?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function TipModalBox({ modal, style, children }: TipModalBoxProps) {
  const box = <View style={styles.box}>{children}</View>;
  if (modal) return <View style={[StyleSheet.absoluteFill, styles.cover, style]}>{box}</View>;
  return (
    <View pointerEvents="none" style={[styles.band, { top: Dimensions.get('window').height / 2 - 100 }]}>
      {box}
    </View>
  );
}

/** Above the sheets and masks beside it. */
const IN_FRONT = { zIndex: 5_000 };

const styles = StyleSheet.create({
  cover: { ...IN_FRONT, backgroundColor: 'rgba(0, 0, 0, 0.3)', alignItems: 'center', justifyContent: 'center' },
  band: { ...IN_FRONT, position: 'absolute', left: 0, right: 0, paddingHorizontal: 40, alignItems: 'center' },
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
    borderRadius: 10,
    // Opaque, so that no text behind the message shows through.
    backgroundColor: look.ink,
  },
  text: { fontSize: 16, color: '#fff', flexShrink: 1 },
});
