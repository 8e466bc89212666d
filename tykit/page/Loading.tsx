import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { Image } from '../image/Image';
import { look } from '../look';
import { platformConst } from '../platformConst';
import { Turning } from './Turning';

interface LoadingProps {
  coverContainerStyle?: StyleProp<ViewStyle>;
  /** "index" always shows the built-in animation. */
  type?: 'index';
}

/** Read out by screen readers. */
const LABEL = '加载中';

/** The round badge over a screen that is loading. */
export function Loading({ coverContainerStyle, type }: LoadingProps) {
  const [picture, setPicture] = useState<string | null>();
  useEffect(() => {
    storage.get(cache.LOADING_URL).then(setPicture, () => setPicture(null));
  }, []);
  if (picture === undefined) return null;
  return (
    <View pointerEvents="none" style={[styles.cover, coverContainerStyle]}>
      <View style={styles.badge}>
        {picture && type !== 'index' ? (
          <Image source={imageAddress(picture)} accessibilityLabel={LABEL} style={styles.picture} />
        ) : (
          <Spinner />
        )}
      </View>
    </View>
  );
}

/** A turning ring in the theme colour. */
export function Spinner({ size = 28 }: { size?: number }) {
  const color = theme.getThemeColor();
  return (
    <Turning
      accessibilityRole="progressbar"
      accessibilityLabel={LABEL}
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: Math.max(2, size / 10),
        borderColor: `${color}33`,
        borderTopColor: color,
      }}
    />
  );
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    top: platformConst.screenHeight * 0.45,
    left: 0,
    right: 0,
    height: platformConst.screenWidth * 0.15,
    zIndex: 300,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: {
    width: 56,
    height: 56,
    borderRadius: 28,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
  },
  picture: { width: 56, height: 56 },
});
