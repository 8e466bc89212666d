import type { ComponentProps } from 'react';
import { TYImage } from '../image/TYImage';

/** The kit's picture where it fills its box instead of being stretched to it. */
export const ZoomImage = (props: ComponentProps<typeof TYImage>) => <TYImage resizeMode="cover" {...props} />;
