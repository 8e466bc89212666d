import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** A picture of what a view shows: a JPEG as Base64 text. On Android the view must not be `collapsable`. */
export const captureView = async (view: RefObject<View | null>): Promise<string> =>
  captureRef(view, { format: 'jpg', quality: 0.9, result: 'base64' });
