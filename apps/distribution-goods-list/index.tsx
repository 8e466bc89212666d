import { Component } from 'react';
import { View } from 'react-native';
import type { ListedSku } from '~/api/records/discovery';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { DistributionGoodsItem } from '~/tykit/biz/goods/DistributionGoodsItem';
import { ResoldListing } from '~/tykit/biz/listing/resold/ResoldListing';
import { ResoldListingStore } from '~/tykit/biz/listing/resold/store';
import type { ItemProps } from '~/tykit/biz/listing/rows';
import { SearchEntry } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';

class PromotedGoodsStore extends ResoldListingStore {
  protected readonly resoldTo = 'friends';
}

const renderRow = (row: ListedSku, { displayField = [], isShow, onPress, onShare }: ItemProps) => (
  <DistributionGoodsItem
    goods={row}
    displayField={displayField}
    isShow={isShow}
    onPress={onPress}
    onShare={(goods) => onShare?.(goods)}
  />
);

/** Goods that earn a distributor a commission when his friends buy them. */
class DistributionGoodsList extends Component<ScreenProps<'DistributionGoodsList'>> {
  store!: PromotedGoodsStore;

  override render() {
    return <ResoldListing params={this.props.route.params} header={<Head />} renderRow={renderRow} />;
  }
}

const Head = Relax<PromotedGoodsStore>()(['queryString'], ({ relaxProps: { queryString } }) => (
  <>
    <Header title="推广商品列表" />
    <View style={{ height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center' }}>
      <SearchEntry
        text={queryString}
        placeholder="搜索商品"
        onPress={() => msg.emit('router: goToNext', { routeName: 'Search', queryString, key: 'distributeGoods' })}
      />
    </View>
  </>
));

export default CacheDecorator()(StoreProvider(PromotedGoodsStore)(DistributionGoodsList));
