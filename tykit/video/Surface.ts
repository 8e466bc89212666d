import { VideoView, type VideoViewProps } from 'expo-video';
import type { ComponentType, Ref } from 'react';

export interface SurfaceHandle {
  enterFullscreen(): Promise<void>;
}

/** The view that shows a video. The package has separate types for phones and browsers, hence the cast. */
export const Surface = VideoView as unknown as ComponentType<VideoViewProps & { ref?: Ref<SurfaceHandle> }>;
