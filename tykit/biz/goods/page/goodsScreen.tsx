import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, type ContextType, memo } from 'react';
import type { Id } from '~/api/records/common';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { type Store, StoreProvider } from '~/core/state/store';
import type { GoodsPageStore } from './store';

/** The store of a page of goods, with any additional state. */
type Followed = Store<object> & Pick<GoodsPageStore, 'followRoute'>;
type ParamsOf<Name extends keyof RouteParams> = ScreenProps<Name>['route']['params'];

/**
 * Makes a screen of a page of goods, with a store of its own. The store changes dozens of times while the page opens.
 * Each part of `View` is drawn again only when values that it uses change, and `View` itself never is. `named` returns
 * the SKU's id if the route has it under another name.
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
