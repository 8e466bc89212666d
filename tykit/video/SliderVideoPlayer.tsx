import { theme } from '~/core/theme';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

/** The video among a product's pictures. It can be muted, and a double tap shows it in full screen. */
export const SliderVideoPlayer = (props: VideoPlayerProps) => (
  <VideoPlayer {...props} color={theme.getThemeColor()} seekAnywhere isFull />
);
