import { CardStyleInterpolators, createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { RouteName } from '~/core/events/router';
import { routes } from '../routes';
import { keepClosed } from './closed';
import { covered } from './covered';
import { OpenScreen } from './OpenScreen';
import TabRouters from './TabRouters';

const Stack = createStackNavigator();

const options: StackNavigationOptions = {
  ...covered.screenOptions,
  headerShown: false,
  gestureDirection: 'horizontal',
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  animationTypeForReplace: 'push',
  // Keeps a card as high as the window: otherwise the browser would scroll the whole app.
  cardStyle: { flex: 1 },
};

/** Opened without an animation: these screens follow each other like steps of one page. */
const STILL = new Set<RouteName>(['GrouponSelection', 'GrouponRule', 'GroupOrderList']);
const still: StackNavigationOptions = { animation: 'none', cardShadowEnabled: false, cardOverlayEnabled: false };

const cards = (Object.keys(routes) as RouteName[]).filter((name) => name !== 'Main');

/** Every screen of the app in one stack of cards, with the tabs at its bottom. */
export function StackNavigator() {
  return (
    <Stack.Navigator
      initialRouteName="Main"
      screenLayout={covered.screenLayout}
      screenOptions={options}
      UNSTABLE_router={keepClosed}
    >
      <Stack.Screen name="Main" component={TabRouters} />
      {cards.map((name) => (
        <Stack.Screen key={name} name={name} options={STILL.has(name) ? still : undefined}>
          {({ route }) => <OpenScreen route={route} operateBtnName="刷新页面" />}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
}
