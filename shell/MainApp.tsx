import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { BackHandler, StatusBar, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { Events } from '../core/events';
import { msg, tip } from '../core/msg';
import { session } from '../core/session';
import { store } from '../core/state/slice';
import { Spinner } from '../tykit/Loading';
import { TipModal } from '../tykit/TipModal';
import { countCart } from './cartCount';
import { container, containerReady } from './navigation/container';
import { linking } from './navigation/linking';
import { listenToRouteEvents } from './navigation/routeEvents';
import { StackNavigator } from './navigation/StackNavigator';
import { preload } from './navigation/screens';
import { getActiveRoute } from './navigation/state';
import { Overlays } from './overlays';
import { PermissionsTip } from './overlays/PermissionsTip';
import { keepCopyright, listenToPush, reachServer, readDevice } from './startUp';

// The home screen's code comes while the server is being asked whether visitors may see it.
preload('Main');

/** The app itself: its screens under the layers that belong to all of them. */
export default function MainApp() {
  const [isInit, setIsInit] = useState(false);
  useEffect(() => {
    readDevice();
    const offs = [listenToRouteEvents(), msg.on('purchaseNum:refresh', countCart), leaveOnSecondBack()];
    offs.push(reachServer(() => setIsInit(true)));
    listenToPush();
    keepCopyright().catch(() => undefined);
    return () => offs.forEach((off) => off());
  }, []);

  return (
    <SafeAreaProvider>
      <View style={{ flex: 1, overflow: 'hidden' }}>
        {isInit ? <Screens /> : <Waiting />}
        <Tips />
      </View>
    </SafeAreaProvider>
  );
}

function Waiting() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Spinner />
    </View>
  );
}

function Screens() {
  return (
    <>
      <StatusBar barStyle="dark-content" />
      <Provider store={store}>
        <NavigationContainer
          ref={container}
          linking={linking}
          documentTitle={{ enabled: false }}
          onReady={containerReady}
          onStateChange={(state) => {
            session.currentRouteName = getActiveRoute(state)?.name ?? 'Main';
          }}
        >
          <StackNavigator />
        </NavigationContainer>
      </Provider>
      <Overlays />
    </>
  );
}

/** The app's toast and its permission banner, which are there from the first moment. */
function Tips() {
  const [message, setMessage] = useState<Events['app:tip']>();
  const [permission, setPermission] = useState<Events['permissions:notice']>({ visible: false, type: '' });
  useEffect(() => {
    const offs = [msg.on('app:tip', setMessage), msg.on('permissions:notice', setPermission)];
    return () => offs.forEach((off) => off());
  }, []);
  return (
    <>
      <TipModal visible={Boolean(message)} {...message} onTipDisappear={() => setMessage(undefined)} />
      <PermissionsTip {...permission} />
    </>
  );
}

/** A back-key press that no screen takes asks for a second one, which leaves the app. */
function leaveOnSecondBack(): () => void {
  let last = 0;
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    if (Date.now() - last <= 2_000) BackHandler.exitApp();
    last = Date.now();
    tip('再次按下返回键退出');
    return true;
  });
  return () => subscription.remove();
}
