import { BackHandler } from 'react-native';

/** Closes the app, where the system allows an app to do so: an iPhone doesn't. */
export const leaveApp = (): void => BackHandler.exitApp();
