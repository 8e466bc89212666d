import type { Place } from '~/tykit/biz/pages/frame';

/** The buyer's place among the pages of a partner's site. */
export interface Walk extends Place {
  /** The first real page, after blank ones and redirects. */
  home: string;
}

export const atStart: Walk = { home: '', url: '', canGoBack: false };

/** The state after another page has opened. Blank pages and those with `over` only lead to the first real one. */
export function walkTo(place: Place, { home }: Walk, over?: string): Walk {
  const isOnTheWay = !home || home === 'about:blank' || (over !== undefined && home.includes(over));
  return { ...place, home: isOnTheWay ? place.url : home };
}

const plain = (address: string) => address.replace(/\/$/, '');

/** Whether the back button leads to an earlier page of the site. Otherwise it closes the screen. */
export const leadsBack = ({ home, url, canGoBack }: Walk): boolean => canGoBack && plain(url) !== plain(home);
