import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { config } from '~/core/config';
import { goOn } from '~/core/errand';
import { useOwnErrand } from '~/tykit/page/useOwnErrand';

export interface PageFrameProps {
  /** The page's address. Only http and https are opened. */
  source: string;
  /** Called with each message of the page. */
  onMessage?: (text: string) => void;
  /** Called when a page that can receive messages has loaded. */
  onLoad?: () => void;
  /** Shows a spinner while the page loads. */
  showsLoading?: boolean;
  /** Called when the frame shows another page. Browsers don't report this. */
  onMove?: (place: Place) => void;
  /** In a browser, lets the page ask for camera and microphone. On phones every page may. */
  usesCamera?: boolean;
  /** A script to run in the page. Browsers don't allow this. */
  script?: string;
  ref?: Ref<PageFrameHandle>;
  style?: StyleProp<ViewStyle>;
}

export interface Place {
  url: string;
  /** There is an earlier page to go back to. */
  canGoBack: boolean;
}

export interface PageFrameHandle {
  /** Sends a message to the page. Pages of other hosts don't receive it. */
  post(text: string): void;
  reload(): void;
  /** Goes back one page, if `onMove` has reported `canGoBack`. */
  goBack(): void;
}

/**
 * Returns a function to call before a request of the page is carried out. The page keeps running while another screen
 * covers it. After this call the request belongs to the page's own screen, so it can't open anything while that screen
 * is covered.
 */
export function useBeginErrand(): () => void {
  const errand = useOwnErrand();
  // A copy for each request, because the errand changes when the request opens a screen.
  return () => goOn({ ...errand }, undefined);
}

export const isWebAddress = (address: unknown): address is string => /^https?:\/\//i.test(String(address));

/** The origin of an address: scheme, host and port. */
function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

/** The mall's own pages: those of the page builder and the mobile site. Messages are exchanged with no others. */
const trusted = [config.VEXO_HOST, config.UNIVERSAL_LINK].map(originOf);

export const isTrusted = (address: string): boolean => {
  const origin = originOf(address);
  return origin !== undefined && trusted.includes(origin);
};

/** The origin of a page that may receive messages. */
export const trustedOrigin = (address: string): string | undefined =>
  isTrusted(address) ? originOf(address) : undefined;
