import type { LinkingOptions } from '@react-navigation/native';

/** On phones screens have no addresses: messages and other apps open them by route events. */
export const linking: LinkingOptions<Record<string, object | undefined>> | undefined = undefined;
