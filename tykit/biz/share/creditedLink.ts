import { session } from '~/core/session';
import { isDistributor } from '../account/loggedIn';

/** A page of the mall's mobile web site, with the distributor who shares it: he earns by what is bought there. */
export function creditedLink(page: string, channel: 'mall' | 'shop'): string {
  if (!isDistributor()) return page;
  return `${page}${page.includes('?') ? '&' : '?'}channel=${channel}&inviteeId=${session.customerId}`;
}
