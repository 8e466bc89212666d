import type { RefObject } from 'react';
import type { View } from 'react-native';

/** A picture of what a view shows: a JPEG as Base64 text. On Android the view must not be `collapsable`. */
export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format: 'jpg', quality: 0.9, result: 'base64' });
}
