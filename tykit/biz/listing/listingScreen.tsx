import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, type ContextType } from 'react';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { type Store, StoreProvider } from '~/core/state/store';
import type { ListingStore } from './store';

/** A store that gets the screen's parameters each time that the buyer comes to the screen. */
type Opened<Params> = Store<object> & Pick<ListingStore, 'onEnter'> & { init: (params: Params) => unknown };

/** Makes a screen of a list of goods, with a store of its own. */
export function listingScreen<Params extends object>(ListStore: new () => Opened<Params>, View: ComponentType) {
  class ListingScreen extends Component<{ route: { params: Params } }> {
    static override contextType = NavigationContext;
    store!: Opened<Params>;
    #off = noop;

    override componentDidMount() {
      const navigation = this.context as ContextType<typeof NavigationContext>;
      this.#off = this.store.onEnter(navigation, () => this.store.init(this.props.route.params));
    }
    override componentWillUnmount() {
      this.#off();
    }

    override render() {
      return <View />;
    }
  }
  return CacheDecorator()(StoreProvider(ListStore)(ListingScreen));
}
