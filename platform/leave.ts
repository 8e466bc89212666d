import { BackHandler } from 'react-native';

/** Ends the app, where the system lets an app do so: an iPhone leaves that to its user. */
export const leaveApp = (): void => BackHandler.exitApp();
