import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { imageAddress } from '~/core/imageAddress';
import { noop } from '~/core/noop';
import { Icon } from '~/tykit/Icon';
import { FallbackImage } from '~/tykit/image/FallbackImage';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { TYVideo } from '~/tykit/video/TYVideo';
import { uiStyleVariables as ui } from '~/uilib/variables';
import { Pager } from '../pager';

interface ImagesSliderProps {
  /** Addresses of the pictures. */
  slideImages?: readonly string[];
  /** "flat" is half as high as wide, "normal" a square. */
  type?: 'normal' | 'flat';
  videoUrl?: string;
  /** Called with the index of the pressed picture. */
  onClick?: (at: number) => void;
  /** Called after the first render, and whenever the video starts or closes. */
  onVideoShow?: (isPlaying: boolean) => void;
}

const width = ui.screen_width;

/** Pictures to swipe through, and a video that plays in their place. */
export function ImagesSlider({
  slideImages = [],
  type = 'normal',
  videoUrl = '',
  onClick = noop,
  onVideoShow = noop,
}: ImagesSliderProps) {
  const [playing, setPlaying] = useState(false);
  const report = useRef(onVideoShow);
  report.current = onVideoShow;
  useEffect(() => report.current(playing), [playing]);

  const height = type === 'flat' ? width / 2 : width;
  return (
    <View style={{ height, backgroundColor: ui.color_white }}>
      {playing ? (
        <View style={{ width, height }}>
          <TYVideo visible repeat paused={false} source={videoUrl} closeVideo={() => setPlaying(false)} />
        </View>
      ) : (
        <>
          {slideImages.length ? (
            <Pager
              items={slideImages}
              width={width}
              renderPage={(image, at) => (
                <Pressable accessibilityRole="button" accessibilityLabel={`图片${at + 1}`} onPress={() => onClick(at)}>
                  <FallbackImage source={imageAddress(image)} draggable={false} style={{ width, height }} />
                </Pressable>
              )}
              renderMark={(page) => <Dots count={slideImages.length} page={page} />}
            />
          ) : (
            <View style={[styles.missing, { height }]}>
              <Picture of="goods" />
            </View>
          )}
          {videoUrl ? (
            <Tap
              label="播放视频"
              onPress={() => setPlaying(true)}
              style={[styles.play, { top: height / 2 - ui.spacing_28 }]}
            >
              <Icon name="play" size={28} color={ui.color_white} filled />
            </Tap>
          ) : null}
        </>
      )}
    </View>
  );
}

function Dots({ count, page }: { count: number; page: number }) {
  return (
    <View pointerEvents="none" style={styles.dots}>
      {Array.from({ length: count }, (_dot, at) => (
        <View key={at} style={[styles.dot, at === page && { backgroundColor: ui.color_brand }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { alignItems: 'center', justifyContent: 'center', backgroundColor: ui.color_grey_f5 },
  play: {
    position: 'absolute',
    alignSelf: 'center',
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  dots: { position: 'absolute', bottom: 12, alignSelf: 'center', flexDirection: 'row', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
});
