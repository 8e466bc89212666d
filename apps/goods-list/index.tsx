import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { StoreProvider } from '~/core/state/store';
import { speech } from '~/platform/speech';
import { GoodsListContainer } from './components/GoodsListContainer';
import { GoodsListStore } from './store';

type Route = 'GoodsList' | 'GoodsListWithoutBottom';

/** Goods by words, category, brand or store. */
class GoodsList extends Component<ScreenProps<Route>> {
  static override contextType = NavigationContext;
  store!: GoodsListStore;
  #off = noop;

  /** The routes of tabs have no parameters of their own. */
  get #params() {
    const { params } = this.props.route;
    return Object.keys(params).length ? params : session.routerParams.params;
  }

  override componentDidMount() {
    // The speech that the search words came from is over.
    speech.cleanupNui();
    const navigation = this.context as ContextType<typeof NavigationContext>;
    this.#off = this.store.onEnter(navigation, () => this.store.init(this.#params));
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    return <GoodsListContainer hasBottom={!this.props.route.name.endsWith('WithoutBottom')} />;
  }
}

export default CacheDecorator()(StoreProvider(GoodsListStore)(GoodsList));
