import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, Relax, StoreProvider } from '../../core/state/store';
import { Listing } from '../../tykit/biz/listing/Listing';
import type { PromotionRowProps } from '../../tykit/biz/listing/promotion/PromotionGoodsItem';
import { PromotionSearchBar } from '../../tykit/biz/listing/promotion/PromotionSearchBar';
import { Header } from '../../tykit/page/Header';
import { TYLoadingMask } from '../../tykit/page/LoadingMask';
import { GiftCardFilter, GiftCardGoodsItem, ScopeLine, SettleBar } from './components';
import { GiftCardPromotionStore, giftCardGoodsQL } from './store';

const renderRow = (row: PromotionRowProps['row'], item: PromotionRowProps['item']) => (
  <GiftCardGoodsItem row={row} item={item} />
);

const Goods = Relax<GiftCardPromotionStore>()(
  { question: giftCardGoodsQL, turn: 'turn', tabName: 'tabName', isBuying: 'isBuying', takePage: noop, enter: noop },
  ({ relaxProps: { question, turn, tabName, isBuying, takePage, enter } }) => (
    <View style={{ flex: 1 }}>
      <TYLoadingMask isTYLoading={isBuying} />
      <Listing
        key={turn}
        hasFilter
        question={question}
        renderRow={renderRow}
        onOptions={takePage}
        onRetry={() => void enter()}
        header={
          <>
            <Header title="适用商品" barColor="dark-content" />
            <PromotionSearchBar placeholder="搜索商品" />
            <ScopeLine />
          </>
        }
      >
        <SettleBar />
        {tabName === 'goodsFilter' && <GiftCardFilter />}
      </Listing>
    </View>
  ),
);

/** What a gift card is for. */
class GiftCardPromotion extends Component<ScreenProps<'GiftCardPromotion'>> {
  static override contextType = NavigationContext;
  store!: GiftCardPromotionStore;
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

export default CacheDecorator()(StoreProvider(GiftCardPromotionStore)(GiftCardPromotion));
