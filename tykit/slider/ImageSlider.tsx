import { useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { isOnWifi } from '~/platform/network';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { Modal } from '../modal/Modal';
import { SliderVideoPlayer } from '../video/SliderVideoPlayer';
import { Slides } from './Slides';

interface ImageSliderProps {
  /** Addresses in the order in which they are shown. With a video, the last one is its cover. */
  slideImages?: readonly string[];
  /** "flat": half as high as wide. */
  type?: 'normal' | 'flat';
  videoUrl?: string;
  /** The web page for trying on shoes by camera. */
  arTryOnUrl?: string;
  /** The tab to mark: 0 pictures, 1 video. */
  _topBtnKey?: number;
  /** Called with true when the video starts, and with false when it closes. */
  onVideoShow?: (isShown: boolean) => void;
}

/** The pictures and the video at the top of a goods item. */
export function ImageSlider({
  slideImages = [],
  type = 'normal',
  videoUrl = '',
  arTryOnUrl = '',
  _topBtnKey = 0,
  onVideoShow = noop,
}: ImageSliderProps) {
  const { width } = useWindowDimensions();
  const [isPlaying, setPlaying] = useState(false);
  const [enlarged, setEnlarged] = useState<number>();
  const show = (isShown: boolean) => {
    setPlaying(isShown);
    onVideoShow(isShown);
  };
  const close = useEffectEvent(show);
  useEffect(() => msg.on('swiper:closeVideo', (isShown) => close(isShown)), []);
  useEffect(() => {
    if (!isPlaying) return;
    isOnWifi().then((onWifi) => onWifi || tip('您正在使用非WiFi播放，请注意流量消耗'), noop);
  }, [isPlaying]);

  const height = type === 'flat' ? width / 2 : width;
  const pictures = videoUrl ? slideImages.slice(0, -1) : slideImages;
  return (
    <View style={{ width, height: isPlaying ? width : height }}>
      {isPlaying && (
        <SliderVideoPlayer
          visible
          paused={false}
          source={videoUrl}
          controlTimeout={5_000}
          closeVideo={() => show(false)}
        />
      )}
      <View style={isPlaying && { display: 'none' }}>
        <Slides
          key={slideImages.join()}
          images={slideImages}
          hasVideo={Boolean(videoUrl)}
          arTryOnUrl={arTryOnUrl}
          tab={_topBtnKey}
          width={width}
          height={height}
          onPlay={() => show(true)}
          onEnlarge={setEnlarged}
        />
      </View>
      {enlarged !== undefined && (
        <Modal onRequestClose={() => setEnlarged(undefined)}>
          <ImagesViewer images={pictures} current={enlarged} onCancel={() => setEnlarged(undefined)} />
        </Modal>
      )}
    </View>
  );
}
