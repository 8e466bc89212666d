import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import type { ImageSource } from '~/tykit/image/imageProps';
import { Modal } from '~/tykit/modal/Modal';
import { Text } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface ToastProps {
  isOpen?: boolean;
  /** Milliseconds until the toast disappears; with 0 it stays as long as `isOpen`. */
  time?: number;
  content?: ReactNode;
  icon?: 'success' | 'fail' | ImageSource | number;
  /** Called once when the toast disappears, for whatever reason. */
  onTipDisappear?: () => void;
}

/** A message in the middle of the screen, which blocks all touches while it is shown. */
export function Toast({ isOpen = false, time = 2_000, content = '', icon, onTipDisappear = noop }: ToastProps) {
  const [shown, setShown] = useState(isOpen);
  const disappeared = useRef(onTipDisappear);
  disappeared.current = onTipDisappear;
  const wasShown = useRef(shown);

  useEffect(() => setShown(isOpen), [isOpen]);
  useEffect(() => {
    if (wasShown.current && !shown) disappeared.current();
    wasShown.current = shown;
    if (!shown || !time) return;
    const timer = setTimeout(() => setShown(false), time);
    return () => clearTimeout(timer);
  }, [shown, time]);

  const isMark = icon === 'success' || icon === 'fail';
  return (
    <Modal transparent visible={shown} animationType="fade">
      <View style={styles.layer}>
        <View style={[styles.box, isMark ? styles.marked : icon ? { paddingVertical: 20 } : null]}>
          {isMark ? (
            <Icon name={icon === 'success' ? 'checked' : 'clear'} size={24} color={ui.color_white} />
          ) : icon ? (
            <Image source={icon} style={{ width: 24, height: 24 }} />
          ) : null}
          {typeof content === 'string' ? (
            <Text style={[styles.text, icon ? { marginTop: ui.spacing_8 } : null]}>{content}</Text>
          ) : (
            content
          )}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: 240,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  marked: { width: 96, minHeight: 88 },
  text: { fontSize: ui.font_size_12, fontWeight: '500', textAlign: 'center', color: ui.color_white },
});
