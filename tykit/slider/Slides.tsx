import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Pager } from '~/uilib/components/pager';
import { Icon } from '../Icon';
import { TYImage } from '../image/TYImage';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { ImageProcessorFactory } from './imageProcessors';
import { SliderTabs } from './SliderTabs';

interface SlidesProps {
  images: readonly string[];
  /** The last picture is the cover of a video. */
  hasVideo: boolean;
  arTryOnUrl: string;
  /** The tab to mark: 0 pictures, 1 video. */
  tab: number;
  width: number;
  height: number;
  onPlay: () => void;
  onEnlarge: (at: number) => void;
}

/** The address of a copy in the size of a slide. */
const sized = (address: string) =>
  ImageProcessorFactory.get(address).handleParams([{ type: 'TRESIZE', opts: { w: 375 } }]);

/** The pictures of a goods item, with their counter and tabs. */
export function Slides({ images, hasVideo, arTryOnUrl, tab, width, height, onPlay, onEnlarge }: SlidesProps) {
  const [index, setIndex] = useState(0);
  const [activeTab, setActiveTab] = useState(tab);
  const [jumps, setJumps] = useState(0);
  useEffect(() => setActiveTab(tab), [tab]);

  const last = images.length - 1;
  const isVideo = (at: number) => hasVideo && at === last;
  const turnTo = (page: number) => {
    setIndex(page);
    setActiveTab(isVideo(page) ? 1 : 0);
  };
  const jump = (nextTab: number, page: number) => {
    setActiveTab(nextTab);
    setIndex(page);
    setJumps((count) => count + 1);
  };
  const tabs = [
    images.length > 0 && {
      title: '图集',
      isActive: activeTab === 0,
      onPress: () => jump(0, index === last - 1 ? index : 0),
    },
    hasVideo && { title: '视频', isActive: activeTab === 1, onPress: () => jump(1, Math.max(0, last)) },
    Boolean(arTryOnUrl) && {
      title: 'AR试鞋',
      onPress: () => msg.emit('router: goToNext', { routeName: 'ArLink', url: arTryOnUrl }),
    },
  ].filter((item) => item !== false);

  const size = { width, height };
  const slide = (image: string, at: number) => (
    <Tap
      label={isVideo(at) ? '播放视频' : `查看大图${at + 1}`}
      disabled={!image && !isVideo(at)}
      onPress={() => (isVideo(at) ? onPlay() : onEnlarge(at))}
      style={[size, { backgroundColor: look.card }]}
    >
      <View pointerEvents="none">
        <TYImage src={sized(image)} resizeMode="contain" style={size} />
      </View>
      {isVideo(at) && (
        <View style={[styles.play, { top: height / 2 - 28, left: width / 2 - 28 }]}>
          <Icon name="play" size={24} color="#fff" filled />
        </View>
      )}
    </Tap>
  );

  return (
    <View style={size}>
      {images.length ? (
        <Pager key={jumps} items={images} width={width} start={index} renderPage={slide} onTurn={turnTo} />
      ) : (
        slide('', last)
      )}
      <View pointerEvents="none" style={styles.counter}>
        <Text style={styles.page}>
          {index + 1}
          <Text style={{ fontSize: 10, color: '#fff' }}>{`/${images.length || 1}`}</Text>
        </Text>
      </View>
      <SliderTabs tabs={tabs} />
    </View>
  );
}

const styles = StyleSheet.create({
  play: {
    position: 'absolute',
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  counter: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    width: 52,
    height: 24,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  page: { fontSize: 12, color: '#fff' },
});
