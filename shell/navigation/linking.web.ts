import type { LinkingOptions } from '@react-navigation/native';
import { msg } from '~/core/msg';
import { tabStore } from '~/platform/tabStore';
import { addressOf, stateAt } from './addresses';
import { restIn, withOwner } from './ownRest';

// Parameters that an address may not carry survive a reload in the browser tab's storage, until the user logs out.
msg.on('router: clear', () => tabStore.clear());

/** In a browser every screen has an address, so that it can be loaded again. */
export const linking: LinkingOptions<Record<string, object | undefined>> | undefined = {
  prefixes: [window.location.origin],
  getStateFromPath: (address) => stateAt(address, restIn(tabStore.get(address))),
  getPathFromState: (state) => {
    const { address, rest } = addressOf(state);
    tabStore.set(address, withOwner(rest));
    return address;
  },
};
