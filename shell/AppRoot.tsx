import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { splash } from '../platform/splash';
import { chooseColors, keepLoadingPicture } from './appearance';

/** Decides what the app looks like and whether it runs at all; only then is the code of its screens loaded. */
export function AppRoot() {
  const [Shown, setShown] = useState<ComponentType>();
  useEffect(() => {
    void keepLoadingPicture();
    const code = import('./mainCode');
    void chooseColors().then(async (stopped) => {
      if (stopped) splash.hide();
      const Main = stopped ? (await import('./Stopped')).default : (await code).openMain();
      setShown(() => Main);
    });
  }, []);
  return Shown ? <Shown /> : <View style={{ flex: 1 }} />;
}
