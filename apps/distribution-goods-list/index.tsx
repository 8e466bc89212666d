import { Component, useEffect } from 'react';
import { View } from 'react-native';
import type { ListedSku } from '../../api/records/discovery';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { Relax, StoreProvider } from '../../core/state/store';
import { ResoldItem } from '../../tykit/biz/goods/ResoldItem';
import { ResoldListing } from '../../tykit/biz/listing/resold/ResoldListing';
import { ResoldListingStore } from '../../tykit/biz/listing/resold/store';
import type { ItemProps } from '../../tykit/biz/listing/rows';
import { KitButton } from '../../tykit/buttons/KitButton';
import { SearchEntry } from '../../tykit/form/SearchField';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { TYEmpty } from '../../tykit/page/TYEmpty';

class PromotedGoodsStore extends ResoldListingStore {
  protected readonly resoldTo = 'friends';
}

const renderRow = (row: ListedSku, { displayField = [], isShow, onPress, onShare }: ItemProps) => (
  <ResoldItem
    goods={row}
    displayField={displayField}
    isShow={isShow}
    onPress={onPress}
    onShare={(goods) => onShare?.(goods)}
  />
);

/** Goods that earn a distributor something when his friends buy them. */
class DistributionGoodsList extends Component<ScreenProps<'DistributionGoodsList'>> {
  store!: PromotedGoodsStore;

  override render() {
    if (!this.store.state().get('isCustomer')) return <Visitor enter={this.store.changeCustomer} />;
    return <ResoldListing params={this.props.route.params} header={<Head />} renderRow={renderRow} />;
  }
}

const Title = () => <Header title="推广商品列表" barColor="dark-content" />;

const Head = Relax<PromotedGoodsStore>()({ queryString: 'queryString' }, ({ relaxProps: { queryString } }) => (
  <>
    <Title />
    <View style={{ height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center' }}>
      <SearchEntry
        text={queryString}
        placeholder="搜索商品"
        onPress={() => msg.emit('router: goToNext', { routeName: 'Search', queryString, key: 'distributeGoods' })}
      />
    </View>
  </>
));

/** Only who is logged in can earn by goods. */
function Visitor({ enter }: { enter: () => void }) {
  const logIn = () => msg.emit('loginModal:toggleVisible', { callBack: enter });
  // biome-ignore lint/correctness/useExhaustiveDependencies: he is asked once, and can ask himself later
  useEffect(logIn, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <Title />
      <TYEmpty emptyImg="gift" desc="登录后查看可以推广的商品" style={{ height: 260 }} />
      <View style={{ alignItems: 'center' }}>
        <KitButton type="primary" onPress={logIn}>
          登录
        </KitButton>
      </View>
    </View>
  );
}

export default CacheDecorator()(StoreProvider(PromotedGoodsStore)(DistributionGoodsList));
