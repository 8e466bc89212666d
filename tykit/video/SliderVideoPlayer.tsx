import { theme } from '~/core/theme';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

/** The video among a goods item's pictures: it can be muted, and a double tap fills the screen with it. */
export const SliderVideoPlayer = (props: VideoPlayerProps) => (
  <VideoPlayer {...props} color={theme.getThemeColor()} seekAnywhere isFull />
);
