import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { MapOf } from 'immutable';
import { type Component, PureComponent } from 'react';
import { Text } from 'react-native';
import { getReducerData, pageSlice } from './slice';
import { Action, Actor, QL, Relax, Store, StoreProvider } from './store';

type CartState = { count: number; names: string[]; goods: { id: string }[] };
type CartActions = { 'count: more': number | undefined };

class CartActor extends Actor<CartState, CartActions> {
  defaultState() {
    return { count: 0, names: ['茶'], goods: [] };
  }
  @Action('count: more')
  more(state: MapOf<CartState>, by = 1) {
    return state.update('count', (count) => count + by);
  }
}

class CartStore extends Store<CartState, CartActions> {
  override bindActor() {
    return [new CartActor()];
  }
  add = () => this.dispatch('count: more');
}

const draws = { root: 0, goods: 0 };
const double = QL('twice', ['count', (count: number) => count * 2]);
const sum = QL('twice', [double, ['names', 0], (value: number, name: string) => `${name}${value}`]);

const View = Relax<CartStore, { unit: string }>()(
  ['count', 'add', { double, sum }],
  ({ unit, relaxProps: { count, double: twice, sum: text, add } }) => (
    <Text onPress={add}>{`${count}${unit} ${twice} ${text}`}</Text>
  ),
);
const Goods = Relax<CartStore>()(['goods'], ({ relaxProps: { goods } }) => {
  draws.goods += 1;
  return <Text>{`有${goods.map(({ id }) => id).join()}`}</Text>;
});

class Cart extends PureComponent {
  store!: CartStore;
  override render() {
    draws.root += 1;
    return (
      <>
        <View unit="件" />
        <Goods />
      </>
    );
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
  Object.assign(draws, { root: 0, goods: 0 });
  return (root as unknown as { store: CartStore }).store;
}

test('a view gets state, derived values and operations, and is drawn again when one of them changes', () => {
  const store = open();
  screen.getByText('0件 0 茶0');
  fireEvent.press(screen.getByText(/件/));
  screen.getByText('1件 2 茶2');
  act(() => store.set({ names: ['酒'] }));
  screen.getByText('1件 2 酒2');
  expect(draws.goods).toBe(0);
});

test('a transaction is one update, inside which the state is already new', () => {
  const store = open();
  act(() =>
    store.transaction(() => {
      store.dispatch('count: more', 2);
      store.set({ count: store.state().get('count') * 2 });
    }),
  );
  screen.getByText('4件 8 茶8');
  expect(draws.root).toBe(1);
});

test('a list changed in place and set again is drawn', () => {
  const store = open();
  const goods = [{ id: 'a' }];
  act(() => store.set({ goods }));
  goods.push({ id: 'b' });
  act(() => store.set({ goods }));
  screen.getByText('有a,b');
});

test('setting a key without a first value throws', () => {
  expect(() => open().set({ cuont: 1 } as never)).toThrow('cuont');
});

test('a change that a view makes while the page is being mounted is drawn', async () => {
  class Eager extends PureComponent<{ relaxProps: { add: () => void } }> {
    override componentDidMount() {
      this.props.relaxProps.add();
    }
    override render() {
      return null;
    }
  }
  const Child = Relax<CartStore>()(['add'], Eager);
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
  act(first.add);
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

  test('values are there at once, and rows stay writable', () => {
    page.set({ isReady: true, stores: [{ name: '一' }] });
    page.commonChange('byId.7', 1);
    const [row] = page.read().stores;
    if (row) row.name = '壹';
    expect(page.read()).toEqual({ isReady: true, stores: [{ name: '壹' }], byId: { 7: 1 } });
  });

  test('data that arrives after the page has closed is dropped', async () => {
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
