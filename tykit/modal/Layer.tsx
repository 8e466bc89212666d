import { type ReactNode, useEffect, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { useBackKey } from '../page/useBackKey';
import { hideBehind } from './behind';
import { LayerPlace, useInFront } from './inFront';

interface LayerProps {
  visible?: boolean;
  /** Called on Android's back key and a browser's Escape. Without it both keys act on the screen. */
  onBack?: () => void;
  /** The layer's name for screen readers, in browsers only. */
  title: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Covers everything that its parent shows. The views behind an open layer can't be reached by touch or keyboard. */
export function Layer({ visible = true, onBack, title, style, children }: LayerProps) {
  const layer = useRef<View>(null);
  const { place, isInFront } = useInFront(visible);
  useBackKey(Boolean(visible && onBack), onBack ?? noop);
  useEffect(() => {
    if (visible) return hideBehind(layer.current);
  }, [visible]);
  return (
    <View
      ref={layer}
      accessibilityViewIsModal={isInFront}
      aria-label={Platform.select({ web: title })}
      style={[StyleSheet.absoluteFill, style, !visible && { display: 'none' }]}
    >
      <LayerPlace.Provider value={place}>{children}</LayerPlace.Provider>
    </View>
  );
}
