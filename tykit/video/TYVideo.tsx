import { platformConst } from '../platformConst';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

/** The video of a product or an activity. */
export const TYVideo = (props: VideoPlayerProps) => (
  <VideoPlayer {...props} color={platformConst.mainColor} seekAnywhere={false} isFull={false} />
);
