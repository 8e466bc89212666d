import type { NavigationState, PartialState } from '@react-navigation/native';
import { parseJson } from '../../core/util/text';
import { routes } from '../routes';
import { getActiveRoute } from './state';
import { currentTabs } from './tabs';

type State = NavigationState | PartialState<NavigationState>;

/** Marks a parameter that is not a text: "type:=0" is the number 0. */
const TYPED = ':';

/** The address of the screen in front: its route's name, and its parameters as the query. */
export function addressOf(state: State): string {
  const route = getActiveRoute(state);
  if (!route || route.name === 'Main') return '/';
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(route.params ?? {})) {
    if (typeof value === 'string') query.append(name, value);
    else if (value !== undefined && typeof value !== 'function') query.append(name + TYPED, JSON.stringify(value));
  }
  const text = query.toString().replaceAll('%3A=', ':=');
  return `/${route.name}${text && `?${text}`}`;
}

/** The screen that an address names, above the home screen. */
export function stateAt(address: string): PartialState<NavigationState> {
  const [path = '', query = ''] = address.split('?');
  const name = path.replaceAll('/', '');
  if (!name || name === 'Main') return { routes: [{ name: 'Main' }] };
  if (!Object.hasOwn(routes, name)) return { routes: [{ name: 'Main' }, { name: 'Error' }] };
  if ((currentTabs() as string[]).includes(name)) return { routes: [{ name: 'Main', state: { routes: [{ name }] } }] };
  const params = Object.fromEntries(
    [...new URLSearchParams(query)].map(([key, value]) =>
      key.endsWith(TYPED) ? [key.slice(0, -TYPED.length), parseJson(value)] : [key, value],
    ),
  );
  return { routes: [{ name: 'Main' }, { name, params }] };
}
