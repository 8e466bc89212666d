import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, type ContextType } from 'react';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { type Store, StoreProvider } from '~/core/state/store';
import type { ListingStore } from './store';

/** A store that is told what its screen is opened for, each time that the buyer comes to it. */
type Opened<Params> = Store<object> & Pick<ListingStore, 'onEnter'> & { init: (params: Params) => unknown };

/** A screen that is a list of goods, with a store of its own around it. */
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
