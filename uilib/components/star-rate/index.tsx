import type { ComponentProps } from 'react';
import { RatingStars } from '~/tykit/stars/RatingStars';
import { uiStyleVariables as ui } from '~/uilib/variables';

/** The kit's row of stars in the library's colours. */
export const StarRate = (props: ComponentProps<typeof RatingStars>) => (
  <RatingStars color={ui.color_brand} {...props} />
);
