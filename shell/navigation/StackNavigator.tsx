import { CardStyleInterpolators, createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { RouteName } from '../../core/events/router';
import { ErrorBoundary } from '../../tykit/ErrorBoundary';
import { routes } from '../routes';
import { covered } from './covered';
import { screenOf, withParams } from './screens';
import TabRouters from './TabRouters';

const Stack = createStackNavigator();

const options: StackNavigationOptions = {
  ...covered,
  headerShown: false,
  gestureDirection: 'horizontal',
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  animationTypeForReplace: 'push',
  // The browser's own scrolling of the page would move the whole app.
  cardStyle: { flex: 1 },
};

/** Screens that follow each other like steps of one page. */
const STILL = new Set<RouteName>(['GrouponSelection', 'GrouponRule', 'GroupOrderList']);
const still: StackNavigationOptions = { animation: 'none', cardShadowEnabled: false, cardOverlayEnabled: false };

const cards = (Object.keys(routes) as RouteName[]).filter((name) => name !== 'Main');

/** Every screen of the app in one stack of cards, with the tabs at its bottom. */
export function StackNavigator() {
  return (
    <Stack.Navigator initialRouteName="Main" screenOptions={options}>
      <Stack.Screen name="Main" component={TabRouters} />
      {cards.map((name) => {
        const Screen = screenOf(name);
        return (
          <Stack.Screen key={name} name={name} options={STILL.has(name) ? still : undefined}>
            {({ route }) => (
              <ErrorBoundary key={route.key} operateBtnName="刷新页面">
                <Screen route={withParams(route)} />
              </ErrorBoundary>
            )}
          </Stack.Screen>
        );
      })}
    </Stack.Navigator>
  );
}
