import { NavigationContainer } from '@react-navigation/native';
import { type ComponentType, useEffect, useState } from 'react';
import { BackHandler, StatusBar, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { forgetOldTries } from '../api/lostTries';
import { hooks } from '../core/hooks';
import { followOtherTabs } from '../core/login';
import { msg, tip } from '../core/msg';
import { session } from '../core/session';
import { store } from '../core/state/slice';
import { leaveApp } from '../platform/leave';
import { splash } from '../platform/splash';
import { AboveKeyboard } from '../tykit/AboveKeyboard';
import { followMembership, readMembership } from '../tykit/biz/account/roles';
import { look } from '../tykit/look';
import { TipHost } from '../tykit/modal/TipHost';
import { Spinner } from '../tykit/page/Loading';
import { Text } from '../tykit/Text';
import { countCart } from './cartCount';
import { askVisitor } from './login';
import { container, containerReady, whenReady } from './navigation/container';
import { noteFront, watchWhoIsThere } from './navigation/front';
import { linking } from './navigation/linking';
import { listenToRouteEvents } from './navigation/routeEvents';
import { StackNavigator } from './navigation/StackNavigator';
import { readOn, screenOf } from './navigation/screens';
import { getActiveRoute } from './navigation/state';
import { Overlays } from './overlays';
import Stopped from './Stopped';
import { keepCopyright, listenToPush, reachServer, readConsent, readDevice } from './startUp';

// Warnings are silenced: faults are found by tests and types, not in a phone's log.
console.warn = () => undefined;

// Load the home screen's code now, so that the first render already shows it.
void screenOf('Main').preload();
void readConsent();

/** After this time (ms) the first screen has its data, and other screens' code may be preloaded. */
const HOME_STANDS = 1_000;

/** The app itself: its screens under the layers that belong to all of them. */
export default function MainApp() {
  const [Shown, setShown] = useState<ComponentType>(() => Waiting);
  useEffect(() => {
    readDevice();
    const offs = [
      listenToRouteEvents(),
      msg.on('purchaseNum:refresh', countCart),
      msg.on('payingMember:init', readMembership),
      msg.on('router: inFront', followMembership),
      leaveOnSecondBack(),
      followOtherTabs(),
      watchWhoIsThere(),
    ];
    const start = () => {
      void forgetOldTries();
      setShown(() => Screens);
      // The cart may have been filled elsewhere since the last start.
      whenReady(countCart);
      // The home screen sends the same request at that time, so both share one answer.
      whenReady(keepCopyright);
    };
    offs.push(reachServer(start, () => setShown(() => Stopped)));
    void hooks.cbFetchBaseConfig();
    listenToPush();
    return () => offs.forEach((off) => off());
  }, []);

  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <View style={{ flex: 1, overflow: 'hidden' }}>
        <AboveKeyboard>
          <Shown />
          <TipHost />
        </AboveKeyboard>
      </View>
    </SafeAreaProvider>
  );
}

/** After how many ms a slow start shows a spinner, and after how many it tells the reason. */
const SIGNS = [500, 5_000];

/** Shown while `reachServer` keeps trying. The server mostly answers before a spinner would be noticed. */
function Waiting() {
  const [signs, setSigns] = useState(0);
  useEffect(() => {
    const timers = SIGNS.map((after, at) => setTimeout(() => setSigns(at + 1), after));
    return () => timers.forEach(clearTimeout);
  }, []);
  const isTold = signs === SIGNS.length;
  useEffect(() => {
    // Phones still show the splash picture, which would cover the text.
    if (isTold) splash.hide();
  }, [isTold]);
  if (!signs) return null;
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 }}>
      <Spinner />
      {isTold && <Text style={styles.waiting}>还没有连上商城，正在重试，请检查网络</Text>}
    </View>
  );
}

function Screens() {
  useEffect(() => {
    // Wait until the overlays are mounted: the login modal has to hear the event.
    whenReady(askVisitor);
    let isOpen = true;
    const timer = setTimeout(() => void readOn(() => isOpen), HOME_STANDS);
    return () => {
      isOpen = false;
      clearTimeout(timer);
    };
  }, []);
  return (
    <>
      <StatusBar barStyle="dark-content" />
      <Provider store={store}>
        <NavigationContainer
          ref={container}
          linking={linking}
          documentTitle={{ enabled: false }}
          onReady={() => {
            nameFront();
            containerReady();
          }}
          onStateChange={nameFront}
        >
          <StackNavigator />
        </NavigationContainer>
      </Provider>
      <Overlays />
    </>
  );
}

/** Notes which screen is in front, for count-downs and payments. A mall closed to visitors may then ask for a login. */
function nameFront(): void {
  noteFront();
  const name = getActiveRoute(container.getRootState())?.name ?? 'Main';
  if (name === session.currentRouteName) return;
  session.currentRouteName = name;
  askVisitor();
}

/** A back-key press that no screen takes asks for a second one, which leaves the app. */
function leaveOnSecondBack(): () => void {
  let last = 0;
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    const isSecond = Date.now() - last <= 2_000;
    last = isSecond ? 0 : Date.now();
    if (isSecond) leaveApp();
    else tip('再次按下返回键退出');
    return true;
  });
  return () => subscription.remove();
}

const styles = StyleSheet.create({
  waiting: {
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: look.radius,
    overflow: 'hidden',
    color: look.soft,
    backgroundColor: look.card,
  },
});
