import type { VideoContentFit } from 'expo-video';
import { useRef } from 'react';
import { Animated, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '../Icon';
import { LinearGradient } from '../LinearGradient';
import { Spinner } from '../page/Loading';
import { KEYS_TOP } from '../slider/SliderTabs';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { SeekBar } from './SeekBar';
import { Surface, type SurfaceHandle } from './Surface';
import { useControls } from './useControls';
import { type PlaybackProps, usePlayback } from './usePlayback';

export interface VideoPlayerProps extends PlaybackProps {
  /** False: the player takes no space and shows no controls. */
  visible?: boolean;
  resizeMode?: VideoContentFit;
  showOnStart?: boolean;
  /** Milliseconds without a touch after which the controls hide. */
  controlTimeout?: number;
  closeVideo?: () => void;
  disableSeekbar?: boolean;
  disablePlayPause?: boolean;
  disableCloseVideo?: boolean;
  disableLeftTime?: boolean;
  disableRightTime?: boolean;
  seekColor?: string;
  videoStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** The differences between the kit's two players. */
interface Variant {
  /** Colour of the seek bar, unless the owner sets `seekColor`. */
  color: string;
  seekAnywhere: boolean;
  /** Adds a mute button to the bottom row, and full screen on a double tap. */
  isFull: boolean;
}

const DOUBLE_TAP = 300;

/** "1:05". */
const clock = (seconds: number) => `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;

/** A video with the kit's own controls. */
export function VideoPlayer(props: VideoPlayerProps & Variant) {
  const { visible, resizeMode = 'contain', showOnStart = true, controlTimeout, closeVideo = noop, color } = props;
  const video = usePlayback(props);
  const controls = useControls(showOnStart, controlTimeout || 15_000, video.isOver);
  const surface = useRef<SurfaceHandle>(null);
  const lastTouch = useRef(0);

  const touch = () => {
    const now = Date.now();
    if (props.isFull && now - lastTouch.current < DOUBLE_TAP) surface.current?.enterFullscreen().catch(noop);
    lastTouch.current = now;
    controls.toggle();
  };
  const play = () => {
    controls.restart();
    video.togglePlay();
  };
  const seek = (time: number) => {
    controls.restart();
    video.seek(time);
  };

  return (
    <View style={visible ? [styles.box, props.style] : styles.gone}>
      <Surface
        ref={surface}
        player={video.player}
        nativeControls={false}
        contentFit={resizeMode}
        playsInline
        onFullscreenExit={video.pause}
        style={[StyleSheet.absoluteFill, styles.surface, props.videoStyle]}
      />
      {video.hasFailed && !props.onError && (
        <View style={[StyleSheet.absoluteFill, styles.middle, styles.error]}>
          <Icon name="alert" size={32} color="#f27474" />
          <Text style={{ color: '#f27474' }}>视频播放失败</Text>
        </View>
      )}
      {video.isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.middle]}>
          <Spinner size={40} />
        </View>
      )}
      <Pressable testID="video" accessible={false} onPress={touch} style={StyleSheet.absoluteFill} />
      {visible && (
        <Animated.View
          pointerEvents={controls.isShown ? 'box-none' : 'none'}
          style={[StyleSheet.absoluteFill, styles.middle, controls.style]}
        >
          {!props.disablePlayPause && !video.isLoading && !video.hasFailed && (
            <Tap label={video.paused ? '播放' : '暂停'} onPress={play} style={[styles.middle, styles.play]}>
              <Icon name={video.paused ? 'play' : 'pause'} size={32} color="#fff" filled />
            </Tap>
          )}
          {!props.disableCloseVideo && (
            <Tap label="关闭视频" reach={4} onPress={closeVideo} style={styles.close}>
              <Icon name="close" size={22} color="#fff" />
            </Tap>
          )}
          <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.6)']} style={styles.row}>
            <Text style={styles.time}>{!props.disableLeftTime && clock(video.time)}</Text>
            <View style={{ flex: 1 }}>
              {!props.disableSeekbar && (
                <SeekBar
                  time={video.time}
                  duration={video.duration}
                  color={props.seekColor ?? color}
                  dotColor={props.seekColor ?? '#fff'}
                  anywhere={props.seekAnywhere}
                  onStart={controls.hold}
                  onEnd={seek}
                />
              )}
            </View>
            <Text style={styles.time}>
              {!props.disableRightTime && `-${clock(Math.max(0, video.duration - video.time))}`}
            </Text>
            {props.isFull && (
              <Tap label={video.muted ? '打开声音' : '静音'} reach={10} onPress={video.toggleMute}>
                <Icon name={video.muted ? 'muted' : 'volume'} color="#fff" />
              </Tap>
            )}
          </LinearGradient>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, alignSelf: 'stretch', overflow: 'hidden', backgroundColor: '#000' },
  gone: { width: 0, height: 0, overflow: 'hidden' },
  surface: { width: '100%', height: '100%' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  error: { gap: 8, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  play: { width: 70, height: 70, borderRadius: 35, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  close: {
    position: 'absolute',
    top: KEYS_TOP,
    left: 10,
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    paddingTop: 24,
    paddingBottom: 8,
  },
  time: { width: 60, paddingLeft: 16, fontSize: 13, color: '#fff', userSelect: 'none' },
});
