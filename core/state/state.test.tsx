import { fireEvent, render, screen } from '@testing-library/react-native';
import type { List, MapOf } from 'immutable';
import { type Component, PureComponent } from 'react';
import { Text } from 'react-native';
import { getReducerData, pageSlice } from './slice';
import { Action, Actor, noop, QL, Relax, Store, StoreProvider } from './store';

type CartState = { count: number; names: List<string>; goods: { id: string }[] };

class CartActor extends Actor<CartState> {
  defaultState() {
    return { count: 0, names: ['茶'], goods: [] };
  }
  override sets = { 'goods:set': 'goods', 'count:set': 'count' } as const;

  @Action('count: more')
  more(state: MapOf<CartState>, by = 1) {
    return state.update('count', (count) => count + by);
  }
}

class CartStore extends Store<CartState> {
  override bindActor() {
    return [new CartActor()];
  }
  add = () => this.dispatch('count: more');
}

const draws = { root: 0 };
const double = QL('twice', ['count', (count: number) => count * 2]);
const sum = QL('twice', [double, ['names', 0], (value: number, name: string) => `${name}${value}`]);

const View = Relax<CartStore, { unit: string }>()(
  { count: 'count', goods: 'goods', double, sum, add: noop },
  ({ unit, relaxProps: { count, goods, double: twice, sum: text, add } }) => (
    <Text onPress={add}>{`${count}${unit} ${twice} ${text} ${[...goods].map(({ id }) => id).join()}`}</Text>
  ),
);

class Cart extends PureComponent {
  store!: CartStore;
  override render() {
    draws.root += 1;
    return <View unit="件" />;
  }
}
const Page = StoreProvider(CartStore)(Cart);

/** The page's store, as its root holds it. */
function open(): CartStore {
  let root: (Component & { store: CartStore }) | null = null;
  render(
    <Page
      ref={(made: typeof root) => {
        root = made;
      }}
    />,
  );
  draws.root = 0;
  return (root as unknown as { store: CartStore }).store;
}

test('a view gets state, derived values and operations, and draws again after each change', () => {
  const store = open();
  screen.getByText('0件 0 茶0');
  fireEvent.press(screen.getByText(/件/));
  screen.getByText('1件 2 茶2');
  store.dispatch('no actor binds this');
  expect(store.state().get('count')).toBe(1);
});

test('a transaction is one update, inside which the state is already new', async () => {
  const store = open();
  store.transaction(() => {
    store.dispatch('count: more', 2);
    store.dispatch('count: more', store.state().get('count'));
  });
  await screen.findByText('4件 8 茶8');
  expect(draws.root).toBe(1);
});

test('a list changed in place and set again is drawn', async () => {
  const store = open();
  const goods = [{ id: 'a' }];
  store.dispatch('goods:set', goods);
  goods.push({ id: 'b' });
  store.dispatch('goods:set', goods);
  await screen.findByText('0件 0 茶0 a,b');
});

test('what a view dispatches while the page is being mounted is drawn', async () => {
  class Eager extends PureComponent<{ relaxProps: { add: () => void } }> {
    override componentDidMount() {
      this.props.relaxProps.add();
    }
    override render() {
      return null;
    }
  }
  const Child = Relax<CartStore>()({ add: noop }, Eager);
  class Root extends PureComponent {
    store!: CartStore;
    override render() {
      return (
        <>
          <Child />
          <Text>{this.store.state().get('count')}</Text>
        </>
      );
    }
  }
  const EagerPage = StoreProvider(CartStore)(Root);
  render(<EagerPage />);
  await screen.findByText('1');
});

test('each open page has a store of its own', () => {
  const [first, second] = [open(), open()];
  first.add();
  expect(second.state().get('count')).toBe(0);
});

describe('slices', () => {
  const initial = {
    isReady: false,
    stores: [{ name: '一' }, { name: '二' }, { name: '三' }],
    byId: {} as Record<string, number>,
  };
  const page = pageSlice('testMain', 'TestMain', initial);
  afterEach(page.clean);

  test('paths reach into lists and records, in the order given; false entries are passed over', () => {
    const [untouched] = page.read().stores;
    page.commonChange([{ paths: 'stores.2.name', value: '叁' }, false, { paths: 'byId.7', value: 1 }]);
    page.commonChange('byId.7', 2);
    expect(page.read()).toEqual({
      ...initial,
      stores: [{ name: '一' }, { name: '二' }, { name: '叁' }],
      byId: { 7: 2 },
    });
    expect(page.read().stores[0]).toBe(untouched);
  });

  test('what arrives after the page has closed is dropped', async () => {
    const filled = page.init(Promise.resolve({ isReady: true }));
    page.clean();
    await filled;
    expect(page.read()).toEqual(initial);
  });

  test('a slice made a second time keeps its values until it is cleaned', async () => {
    await page.init({ isReady: true });
    const again = pageSlice('testMain', 'TestMain', initial);
    expect(getReducerData('testMain')).toEqual({ ...initial, isReady: true });
    again.clean();
    expect(page.read()).toEqual(initial);
    expect(getReducerData('never opened')).toBeUndefined();
  });
});
