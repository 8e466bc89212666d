import { BottomTabBar, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { TabActions } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { RouteName } from '~/core/events/router';
import { imageAddress } from '~/core/imageAddress';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { device } from '~/platform/device';
import { Icon } from '~/tykit/Icon';
import { Image } from '~/tykit/image/Image';
import { look } from '~/tykit/look';
import { ErrorBoundary } from '~/tykit/page/ErrorBoundary';
import { platformConst } from '~/tykit/platformConst';
import { askVisitorRule } from '../login';
import { CartBadge } from './CartBadge';
import { container, rootState } from './container';
import { covered as screens } from './covered';
import { OpenScreen } from './OpenScreen';
import { showAllGoods } from './routeEvents';
import { dropServerBar, type TabEntry, useBar } from './tabs';

const Tab = createBottomTabNavigator();

/** Two presses within this time (ms) count as a double press. */
const DOUBLE_PRESS = 300;

/** The two routes of the category tab: the one in the app's own bar, and the one in the server's. */
const CATEGORIES: RouteName[] = ['AllList', 'AllListWithTarBar'];

/** The tab navigator, with the tabs that the server has configured. */
export default function TabRouters() {
  const bar = useBar();
  const [covered, setCovered] = useState<Partial<Record<RouteName, boolean>>>({});
  const front = useRef<RouteName>('Main');
  useEffect(
    () =>
      msg.on('app:bottomVisible', ({ visible }) => {
        // Only tabs have a bar to hide: ignore a card that lies above them.
        const isCovered = visible && session.currentRouteName === front.current;
        setCovered((all) => ({ ...all, [front.current]: isCovered }));
      }),
    [],
  );

  // The category tab has another route in the server's bar: a buyer who is on that tab stays on it.
  const stood = front.current;
  useEffect(() => {
    const [names, other] = [bar.tabs.map(({ key }) => key), CATEGORIES.find((name) => name !== stood)];
    if (!CATEGORIES.includes(stood) || names.includes(stood) || !other || !names.includes(other)) return;
    const target = rootState()?.routes[0]?.state?.key;
    container.dispatch({ ...TabActions.jumpTo(other), target });
  }, [bar, stood]);

  const press = useHomePress();
  return (
    <Tab.Navigator
      backBehavior="none"
      screenLayout={screens.screenLayout}
      tabBar={(props) => (
        <ErrorBoundary key={String(bar.isOwn)} fallbackComponent={null} onError={dropServerBar}>
          <BottomTabBar {...props} />
        </ErrorBoundary>
      )}
      screenListeners={({ route }) => ({
        focus: () => {
          front.current = route.name as RouteName;
        },
        tabPress: () => {
          if (route.name === 'Main') press();
          if (route.name === 'GoodsList') showAllGoods();
          if (CATEGORIES.includes(route.name as RouteName)) setTimeout(() => msg.emit('allList:refresh'), DOUBLE_PRESS);
          void askVisitorRule();
        },
      })}
      screenOptions={({ route }) => ({
        headerShown: false,
        tabBarActiveTintColor: platformConst.mainColor,
        tabBarInactiveTintColor: look.faint,
        tabBarLabelStyle: { fontSize: 10, lineHeight: 17 },
        tabBarAllowFontScaling: false,
        tabBarHideOnKeyboard: true,
        tabBarStyle: {
          backgroundColor: bar.background || look.card,
          borderTopColor: look.hairline,
          height: 58 + device.insets.bottom,
          paddingBottom: 4 + device.insets.bottom,
          ...(covered[route.name as RouteName] && { display: 'none' }),
        },
      })}
    >
      {bar.tabs.map((tab) => (
        <Tab.Screen
          key={tab.key}
          name={tab.key}
          options={{
            tabBarLabel: tab.tabName,
            tabBarIcon: ({ focused, color }) => <TabIcon tab={tab} focused={focused} color={color} />,
          }}
        >
          {({ route }) => <OpenScreen route={route} />}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}

/** Tells the home screen of a double press. */
function useHomePress(): () => void {
  const presses = useRef(0);
  return () => {
    presses.current += 1;
    setTimeout(() => {
      if (presses.current > 1) msg.emit('tabClick');
      presses.current = 0;
    }, DOUBLE_PRESS);
  };
}

function TabIcon({ tab, focused, color }: { tab: TabEntry; focused: boolean; color: string }) {
  const picture = imageAddress(focused ? tab.activeIcon : tab.inActiveIcon);
  return (
    // The navigator draws both icons of a tab, one of them transparent: only one may be read out.
    <View aria-hidden={focused}>
      {picture ? (
        <Image source={picture} style={{ width: 26, height: 26 }} />
      ) : (
        <Icon name={tab.icon ?? 'more'} size={24} color={color} />
      )}
      {tab.key === 'PurchaseOrder' && <CartBadge />}
    </View>
  );
}
