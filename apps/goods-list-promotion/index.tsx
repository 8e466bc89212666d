import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, type ContextType } from 'react';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, StoreProvider } from '../../core/state/store';
import { ActivityGoods } from './activity';
import { ActivityStore } from './activity/store';
import { FreightGoods } from './freight';
import { FreightStore } from './freight/store';

type Props = ScreenProps<'GoodsListPromotion'>;

/** A screen with its own store, which is brought up to date whenever the buyer comes to it. */
function screen(Goods: ComponentType, GoodsStore: typeof ActivityStore | typeof FreightStore) {
  class GoodsScreen extends Component<Props> {
    static override contextType = NavigationContext;
    store!: ActivityStore | FreightStore;
    #off = noop;

    override componentDidMount() {
      const navigation = this.context as ContextType<typeof NavigationContext>;
      this.#off = this.store.onEnter(navigation, () => this.store.init(this.props.route.params));
    }
    override componentWillUnmount() {
      this.#off();
    }
    override render() {
      return <Goods />;
    }
  }
  return StoreProvider(GoodsStore as new () => ActivityStore | FreightStore)(GoodsScreen);
}

const Activity = screen(ActivityGoods, ActivityStore);
const Freight = screen(FreightGoods, FreightStore);

/** Goods that are bought together for a benefit: that of a promotion, or free delivery. */
class GoodsListPromotion extends Component<Props> {
  override render() {
    return this.props.route.params.freightDescribe ? <Freight {...this.props} /> : <Activity {...this.props} />;
  }
}

export default CacheDecorator()(GoodsListPromotion);
