import { useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { hooks } from '~/core/hooks';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/** The icon's address, kept after it was first read from storage. */
let iconAddress: string | null = null;

/** Marks goods from abroad, if the cross-border module is installed. */
export function CrossBorderIcon({ style }: { style?: StyleProp<ViewStyle> }) {
  const [address, setAddress] = useState(iconAddress);
  useEffect(() => {
    if (iconAddress) return;
    storage.get(cache.CROSS_BORDER_ICON).then((stored) => {
      iconAddress = stored;
      setAddress(stored);
    });
  }, []);
  return hooks.cbIcon(style, address);
}
