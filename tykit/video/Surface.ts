import { VideoView, type VideoViewProps } from 'expo-video';
import type { ComponentType, Ref } from 'react';

export interface SurfaceHandle {
  enterFullscreen(): Promise<void>;
}

/** What a video is drawn on. The package types its phone side and its browser side apart. */
export const Surface = VideoView as unknown as ComponentType<VideoViewProps & { ref?: Ref<SurfaceHandle> }>;
