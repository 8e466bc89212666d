import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { type ComponentType, type ContextType, useEffect, useState } from 'react';
import { Provider } from 'react-redux';
import { followFront } from '../core/errand';
import { msg } from '../core/msg';
import { requestPool } from '../core/request/fetch';
import { session } from '../core/session';
import { store } from '../core/state/slice';

type ParamsOf<Props> = Props extends { route: { params: infer Params extends object } } ? Params : object;

/**
 * Opens a screen as the app does: with its parameters, the app-wide store and a navigator. `leave` covers the screen
 * with another one, `comeBack` returns to it. `name` is the name of its route.
 */
export function openScreen<Props extends object>(
  Screen: ComponentType<Props>,
  params = {} as ParamsOf<Props>,
  name = 'Screen',
) {
  const listeners = new Set<{ event: string; run: () => void }>();
  let isFocused = true;
  const turn = (event: 'blur' | 'focus') => {
    isFocused = event === 'focus';
    session.currentRouteName = isFocused ? name : 'another';
    for (const listener of [...listeners]) if (listener.event === event) listener.run();
  };
  const navigation = {
    isFocused: () => isFocused,
    getState: () => ({ type: 'stack' }),
    addListener(event: string, run: () => void) {
      const listener = { event, run };
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as unknown as ContextType<typeof NavigationContext>;

  const renew = () => {
    requestPool.forget();
    if (isFocused) msg.emit('router: inFront', { isAnother: false });
  };

  function Opened() {
    const [given, setGiven] = useState(params);
    useEffect(() => msg.on('router: setParams', (more) => setGiven((all) => ({ ...all, ...more }))), []);
    useEffect(() => msg.on('router: renewFront', renew), []);
    const props = { route: { key: 'r1', name, params: given } } as unknown as Props;
    return <Screen {...props} />;
  }

  const inFront = () => (isFocused ? 'r1' : 'another');
  followFront({ screen: inFront, isInFront: (screen) => screen === inFront() });
  session.currentRouteName = name;
  // Opening a screen must not count as a double tap. Only requests that are still under way stay locked.
  const stillSent = Object.entries(session.underWay).filter(([, until]) => until === Number.POSITIVE_INFINITY);
  session.underWay = Object.fromEntries(stillSent);
  const view = render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>
        <NavigationRouteContext.Provider value={{ key: 'r1', name }}>
          <Opened />
        </NavigationRouteContext.Provider>
      </NavigationContext.Provider>
    </Provider>,
  );
  return {
    ...view,
    unmount: () => {
      isFocused = false;
      view.unmount();
    },
    leave: () => act(() => turn('blur')),
    comeBack: () =>
      act(async () => {
        turn('focus');
        renew();
      }),
  };
}
