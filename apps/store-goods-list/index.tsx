import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { MiniPurchase, roomForCart } from '~/tykit/biz/cart/MiniPurchase';
import { Listing } from '~/tykit/biz/listing/Listing';
import { ListingKeys } from '~/tykit/biz/listing/ListingKeys';
import { SearchEntry } from '~/tykit/form/SearchField';
import { SearchBar } from '~/tykit/page/SearchBar';
import { questionQL, StoreGoodsListStore } from './store';

/** The search field with the current words, and the keys beside it. */
const StoreGoodsSearchBar = Relax<StoreGoodsListStore>()(
  ['storeId', 'queryString'],
  ({ relaxProps: { storeId, queryString } }) => {
    const search = () => {
      msg.emit('router: goToNext', { routeName: 'StoreSearch', storeId, queryString });
      // The search screen may still be open: it then takes over these words.
      DeviceEventEmitter.emit('EventType', {});
    };
    return (
      <SearchBar hasBack style={{ paddingRight: 4 }}>
        <SearchEntry text={queryString || undefined} placeholder="搜索商品" onPress={search} />
        <ListingKeys onCategories={() => msg.emit('router: goToNext', { routeName: 'StoreCateList', storeId })} />
      </SearchBar>
    );
  },
);

const StoreGoodsListBody = Relax<StoreGoodsListStore, { onRetry: () => void }>()(
  { question: questionQL },
  ({ onRetry, relaxProps: { question } }) => (
    <Listing
      header={<StoreGoodsSearchBar />}
      question={question}
      onRetry={onRetry}
      tellsSales={false}
      noMoreStyle={roomForCart}
    >
      <MiniPurchase />
    </Listing>
  ),
);

/** The goods of one store. */
class StoreGoodsList extends Component<ScreenProps<'StoreGoodsList'>> {
  static override contextType = NavigationContext;
  store!: StoreGoodsListStore;
  #off = noop;

  #load = () => this.store.init(this.props.route.params);

  override componentDidMount() {
    const navigation = this.context as ContextType<typeof NavigationContext>;
    this.#off = this.store.onEnter(navigation, this.#load);
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    return <StoreGoodsListBody onRetry={this.#load} />;
  }
}

export default CacheDecorator()(StoreProvider(StoreGoodsListStore)(StoreGoodsList));
