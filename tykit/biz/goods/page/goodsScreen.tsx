import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, type ContextType, memo } from 'react';
import type { Id } from '~/api/records/common';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { type Store, StoreProvider } from '~/core/state/store';
import type { GoodsPageStore } from './store';

/** The store of a page of goods, whatever it keeps besides. */
type Followed = Store<object> & Pick<GoodsPageStore, 'followRoute'>;
type ParamsOf<Name extends keyof RouteParams> = ScreenProps<Name>['route']['params'];

/**
 * A screen that is a page of goods, with a store of its own around it. That store changes dozens of times while the page
 * opens: each part of `View` is drawn again by what it takes from there, and `View` itself never. `named` gives the SKU where
 * the route calls it something else.
 */
export function goodsScreen<Name extends keyof RouteParams>(
  PageStore: new () => Followed,
  View: ComponentType,
  named?: (params: ParamsOf<Name>) => { skuId?: Id },
) {
  const Page = memo(View);
  class GoodsScreen extends Component<ScreenProps<Name>> {
    static override contextType = NavigationContext;
    store!: Followed;
    #off = noop;

    override componentDidMount() {
      const navigation = this.context as ContextType<typeof NavigationContext>;
      this.#off = this.store.followRoute(navigation, () => {
        const { params } = this.props.route;
        return { ...params, ...named?.(params) };
      });
    }
    override componentWillUnmount() {
      this.#off();
    }

    override render() {
      return <Page />;
    }
  }
  return CacheDecorator()(StoreProvider(PageStore)(GoodsScreen));
}
