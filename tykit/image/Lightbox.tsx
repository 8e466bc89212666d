/*
 * Shows one picture in a modal and lets it grow into place once on mounting; a tap and the modal's
 * close request both end in `onClose`.
 */
import { useEffect, useRef } from 'react';
import { Animated, useWindowDimensions, View } from 'react-native';
import { ZoomPicture } from '~/uilib/components/images-viewer/ZoomPicture';
import { Modal } from '../modal/Modal';
import { ossImageUrl } from './ossImageUrl';

/** A picture over the whole screen. A tap closes it. */
export function Lightbox({ src, onClose }: { src: string; onClose: () => void }) {
  const { width, height } = useWindowDimensions();
  // The ref keeps one animated value across renders; a new one would start again from 0.
  const grown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.spring(grown, { toValue: 1, tension: 15, friction: 7, useNativeDriver: true }).start();
  }, [grown]);
  // The picture starts at 0.4 of its size: halfway, at 0.5, the scale is 0.7.
  const scale = grown.interpolate({ inputRange: [0, 1], outputRange: [0.4, 1] });
  return (
    <Modal title="查看图片" transparent animationType="fade" onRequestClose={onClose}>
      <View style={{ flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.9)' }}>
        <Animated.View style={{ flex: 1, transform: [{ scale }] }}>
          <ZoomPicture uri={ossImageUrl({ src, width })} width={width} height={height} onTap={onClose} />
        </Animated.View>
      </View>
    </Modal>
  );
}
