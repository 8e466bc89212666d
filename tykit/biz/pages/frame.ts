import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '../../../core/config';

export interface PageFrameProps {
  /** The address of a page of the page builder. */
  source: string;
  /** What the page says, as text. */
  onMessage?: (text: string) => void;
  /** A page has been loaded that can be talked with. */
  onLoad?: () => void;
  /** More script for the page, where the app can put scripts into pages. */
  script?: string;
  ref?: Ref<PageFrameHandle>;
  style?: StyleProp<ViewStyle>;
}

export interface PageFrameHandle {
  /** Says something to the page. A page of another host doesn't hear it. */
  post(text: string): void;
  reload(): void;
}

/** Where an address leads: scheme, host and port. */
function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** Only pages of the page builder's own host are told anything, or listened to. */
export const trustedOrigin = originOf(config.VEXO_HOST);

export const isTrusted = (address: string): boolean => Boolean(trustedOrigin) && originOf(address) === trustedOrigin;
