import type { LinkingOptions } from '@react-navigation/native';
import { addressOf, stateAt } from './addresses';

/** In a browser every screen has an address, so that it can be loaded again. */
export const linking: LinkingOptions<Record<string, object | undefined>> | undefined = {
  prefixes: [window.location.origin],
  getStateFromPath: stateAt,
  getPathFromState: addressOf,
};
