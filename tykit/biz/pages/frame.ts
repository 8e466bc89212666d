import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '~/core/config';
import { goOn } from '~/core/errand';
import { useOwnErrand } from '~/tykit/page/useOwnErrand';

export interface PageFrameProps {
  /** The page's address. What is no address of the web is never opened. */
  source: string;
  /** What the page says, as text. */
  onMessage?: (text: string) => void;
  /** A page has been loaded that can be talked with. */
  onLoad?: () => void;
  /** Shows that the page is on its way. */
  showsLoading?: boolean;
  /** Another page has taken its place. A browser doesn't tell. */
  onMove?: (place: Place) => void;
  /** In a browser, the page may ask the buyer for his camera and microphone. On phones every page may. */
  usesCamera?: boolean;
  /** More script for the page, where the app can put scripts into pages. */
  script?: string;
  ref?: Ref<PageFrameHandle>;
  style?: StyleProp<ViewStyle>;
}

export interface Place {
  url: string;
  /** There is a page before it. */
  canGoBack: boolean;
}

export interface PageFrameHandle {
  /** Says something to the page. A page of another host doesn't hear it. */
  post(text: string): void;
  reload(): void;
  /** To the page before, where `onMove` has told of one. */
  goBack(): void;
}

/**
 * Gives the function to call before a page's request is carried out. A page keeps running while another screen covers it;
 * after this call the request counts as its own screen's, so it opens nothing while that screen is covered.
 */
export function useBeginErrand(): () => void {
  const own = useOwnErrand();
  // A copy each time: the errand of a request that has opened a screen changes to that screen.
  return () => goOn({ ...own }, undefined);
}

export const isWebAddress = (address: unknown): address is string => /^https?:\/\//i.test(String(address));

/** Where an address leads: scheme, host and port. */
function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** The mall's own pages: the page builder's, and its mobile site. No others are told anything, or listened to. */
const trusted = [config.VEXO_HOST, config.UNIVERSAL_LINK].map(originOf);

export const isTrusted = (address: string): boolean => {
  const origin = originOf(address);
  return origin !== undefined && trusted.includes(origin);
};

/** The origin of a page that may be told something. */
export const trustedOrigin = (address: string): string | undefined =>
  isTrusted(address) ? originOf(address) : undefined;
