import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { hosts } from '../platform/hosts';
import { splash } from '../platform/splash';
import { chooseColors, keepLoadingPicture } from './appearance';
import { lookAhead } from './startUp';

/** Modules read the theme when they are loaded, so the app's own are loaded only once it is known. */
const openMain = () => (require('./MainApp') as typeof import('./MainApp')).default;

/** Sets the app's colours, and then shows the app, or a notice if it can't run. */
export function AppRoot() {
  const [Shown, setShown] = useState<ComponentType>();
  useEffect(() => {
    if (hosts.missing.length) {
      splash.hide();
      void import('./NoServer').then(({ default: NoServer }) => setShown(() => NoServer));
      return;
    }
    const colors = chooseColors();
    lookAhead();
    void keepLoadingPicture();
    void colors.then(async (stopped) => {
      if (stopped) splash.hide();
      const Main = stopped ? (await import('./Stopped')).default : openMain();
      setShown(() => Main);
    });
  }, []);
  return Shown ? <Shown /> : <View style={{ flex: 1 }} />;
}
