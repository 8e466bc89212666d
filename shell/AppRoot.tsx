import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { hosts } from '../platform/hosts';
import { splash } from '../platform/splash';
import { chooseColors, keepLoadingPicture } from './appearance';
import { lookAhead } from './startUp';

/** Modules read the theme when they first run, so the app's own run only once it is known. */
const openMain = () => (require('./MainApp') as typeof import('./MainApp')).default;

/** Decides what the app looks like and whether it runs at all. */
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
