import type { ComponentProps } from 'react';
import { TYImage } from '../image/TYImage';

/** The kit's picture, cropped to fill its box instead of being stretched. */
export const ZoomImage = (props: ComponentProps<typeof TYImage>) => <TYImage resizeMode="cover" {...props} />;
