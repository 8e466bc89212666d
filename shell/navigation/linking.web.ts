import type { LinkingOptions } from '@react-navigation/native';
import { msg } from '../../core/msg';
import { parseJson } from '../../core/util/text';
import { addressOf, stateAt } from './addresses';

// What may not stand in a screen's address outlives a reload in the browser's tab, and goes with the customer.
msg.on('router: clear', () => sessionStorage.clear());

/** In a browser every screen has an address, so that it can be loaded again. */
export const linking: LinkingOptions<Record<string, object | undefined>> | undefined = {
  prefixes: [window.location.origin],
  getStateFromPath: (address) => stateAt(address, parseJson(sessionStorage.getItem(address))),
  getPathFromState: (state) => {
    const { address, rest } = addressOf(state);
    sessionStorage.setItem(address, JSON.stringify(rest));
    return address;
  },
};
