import type { Place } from '~/tykit/biz/pages/frame';

/** Where the buyer is among the pages of a partner's site. */
export interface Walk extends Place {
  /** The first page proper. */
  home: string;
}

export const atStart: Walk = { home: '', url: '', canGoBack: false };

/** Another page has been opened. Blank ones, and those with `over` in their address, only lead to the first. */
export function walkTo(place: Place, { home }: Walk, over?: string): Walk {
  const isOnTheWay = !home || home === 'about:blank' || (over !== undefined && home.includes(over));
  return { ...place, home: isOnTheWay ? place.url : home };
}

const plain = (address: string) => address.replace(/\/$/, '');

/** Whether the way back leads to another page, and not out of the site. */
export const leadsBack = ({ home, url, canGoBack }: Walk): boolean => canGoBack && plain(url) !== plain(home);
