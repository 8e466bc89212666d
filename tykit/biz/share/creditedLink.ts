import { session } from '~/core/session';
import { isDistributor } from '../account/loggedIn';

/** A link to a page of the mobile web site. A distributor's id in it earns him a commission on purchases there. */
export function creditedLink(page: string, channel: 'mall' | 'shop'): string {
  if (!isDistributor()) return page;
  return `${page}${page.includes('?') ? '&' : '?'}channel=${channel}&inviteeId=${session.customerId}`;
}
