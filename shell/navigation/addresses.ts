import type { NavigationState, PartialState } from '@react-navigation/native';
import { mayComeFromOutside } from '~/core/fromOutside';
import { ownJson } from '~/core/util/text';
import { routes } from '../routes';
import { getActiveRoute } from './state';
import { currentTabs } from './tabs';

type State = NavigationState | PartialState<NavigationState>;
type Params = Record<string, unknown>;

/** Marks a parameter that is not a text: "type:=0" is the number 0. */
const TYPED = ':';

/** The address of the screen in front, with parameters as the query. `rest` holds those that it may not carry. */
export function addressOf(state: State): { address: string; rest: Params } {
  const route = getActiveRoute(state);
  if (!route || route.name === 'Main') return { address: '/', rest: {} };
  const query = new URLSearchParams();
  const rest: Params = {};
  for (const [name, value] of Object.entries(route.params ?? {})) {
    if (!mayComeFromOutside(route.name, name, value)) rest[name] = value;
    else if (typeof value === 'string') query.append(name, value);
    else query.append(name + TYPED, JSON.stringify(value));
  }
  const text = query.toString().replaceAll('%3A=', ':=');
  return { address: `/${route.name}${text && `?${text}`}`, rest };
}

/** The navigation state for an address: the screen that it names, above the home screen. */
export function stateAt(address: string, rest: Params = {}): PartialState<NavigationState> {
  const [path = '', query = ''] = address.split('?');
  const name = path.replaceAll('/', '');
  if (!name || name === 'Main') return { routes: [{ name: 'Main' }] };
  if (!Object.hasOwn(routes, name)) return { routes: [{ name: 'Main' }, { name: 'Error' }] };
  if ((currentTabs() as string[]).includes(name)) return { routes: [{ name: 'Main', state: { routes: [{ name }] } }] };
  const params = [...new URLSearchParams(query)]
    .map(([key, value]) =>
      key.endsWith(TYPED) ? ([key.slice(0, -TYPED.length), ownJson(value)] as const) : ([key, value] as const),
    )
    .filter(([key, value]) => mayComeFromOutside(name, key, value));
  return { routes: [{ name: 'Main' }, { name, params: { ...rest, ...Object.fromEntries(params) } }] };
}
