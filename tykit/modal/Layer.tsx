import { type ReactNode, useEffect, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { useBackKey } from '../page/useBackKey';
import { hideBehind } from './behind';
import { LayerPlace, useInFront } from './inFront';

interface LayerProps {
  visible?: boolean;
  /** Runs on Android's back key and a browser's Escape; without it both do what they do on the screen. */
  onBack?: () => void;
  /** What it is for. A browser tells it to those who can't see it. */
  title?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Lies over everything that its parent shows. Until it goes nobody reaches what is behind it, by touch or by keyboard. */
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
