import { Component } from 'react';
import type { ResoldSku } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { ResoldListing } from '~/tykit/biz/listing/resold/ResoldListing';
import { ResoldListingStore } from '~/tykit/biz/listing/resold/store';
import type { ItemProps } from '~/tykit/biz/listing/rows';
import { SearchEntry } from '~/tykit/form/SearchField';
import { SearchBar } from '~/tykit/page/SearchBar';
import { ShopGoodsItem } from './ShopGoodsItem';

class ShopGoodsStore extends ResoldListingStore {
  protected readonly resoldTo = 'shop';
}

const renderRow = (row: ResoldSku, item: ItemProps) => <ShopGoodsItem {...item} goods={row} />;

/** Chooses the goods for a distributor's shop. */
class ShopGoods extends Component<ScreenProps<'ShopGoods'>> {
  store!: ShopGoodsStore;

  override render() {
    return <ResoldListing params={this.props.route.params} header={<Head />} renderRow={renderRow} />;
  }
}

const Head = Relax<ShopGoodsStore>()(['queryString'], ({ relaxProps: { queryString } }) => (
  <SearchBar hasBack>
    <SearchEntry
      text={queryString}
      placeholder="搜索商品"
      onPress={() => msg.emit('router: goToNext', { routeName: 'Search', queryString, key: 'distribute' })}
    />
  </SearchBar>
));

export default CacheDecorator()(StoreProvider(ShopGoodsStore)(ShopGoods));
