import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { noop } from '~/core/noop';
import { Layer } from '~/tykit/modal/Layer';
import { Text } from '~/tykit/Text';
import { deviceUtils } from '~/uilib/deviceUtils';
import { Pager } from '../pager';
import { ZoomPicture } from './ZoomPicture';

interface ImagesViewerProps {
  /** Addresses of the pictures. */
  images?: readonly string[];
  /** The index of the picture shown first. */
  current?: number;
  /** Called on a tap and on Android's back key. The owner then removes the viewer. */
  onCancel?: () => void;
}

/** Shows pictures over the whole screen. */
export function ImagesViewer({ images = [], current = 0, onCancel = noop }: ImagesViewerProps) {
  const { width, height } = useWindowDimensions();
  const [isZoomed, setIsZoomed] = useState(false);
  return (
    <Layer title="查看图片" onBack={images.length ? onCancel : undefined} style={styles.layer}>
      {images.length > 0 && (
        <Pager
          items={images}
          width={width}
          start={current}
          locked={isZoomed}
          renderPage={(image) => (
            <ZoomPicture
              uri={imageAddress(image)}
              width={width}
              height={height}
              onZoom={setIsZoomed}
              onTap={onCancel}
            />
          )}
          renderMark={(page) => images.length > 1 && <Text style={styles.count}>{`${page + 1}/${images.length}`}</Text>}
        />
      )}
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 1_000, backgroundColor: '#000' },
  count: {
    position: 'absolute',
    top: deviceUtils.safeTop(16),
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderRadius: 12,
    fontSize: 16,
    color: '#fff',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
});
