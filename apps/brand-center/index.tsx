import { Component } from 'react';
import { View } from 'react-native';
import type { GoodsBrandVO } from '~/api/records/discovery';
import { StoreProvider } from '~/core/state/store';
import { RECOMMENDED_BRANDS } from '~/tykit/biz/goods/brands';
import { GroupedList } from '~/tykit/list/GroupedList';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { BrandRow, ROW_HEIGHT } from './components/BrandRow';
import { SearchBox } from './components/SearchBox';
import { BrandCenterStore } from './store';

const renderBrand = (brand: GoodsBrandVO) => <BrandRow key={brand.brandId} {...brand} />;

/** Every brand of the mall, by its initial. */
class BrandCenter extends Component {
  store!: BrandCenterStore;

  override componentDidMount() {
    return this.store.init();
  }

  #renderBody() {
    const { store } = this;
    const groups = store.state().get('brandList');
    if (groups?.length) {
      return (
        <GroupedList
          groups={groups}
          rowHeight={ROW_HEIGHT}
          renderRow={renderBrand}
          lead={RECOMMENDED_BRANDS}
          refreshing={store.state().get('refreshing')}
          onRefresh={store.init}
        />
      );
    }
    if (groups) return <TYEmpty emptyImg="shop" desc="没有搜索到任何品牌" />;
    return store.state().get('refreshing') ? <Loading /> : <LoadFailed onRetry={() => void store.init()} />;
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="品牌中心" />
        <SearchBox />
        {this.#renderBody()}
      </View>
    );
  }
}

export default StoreProvider(BrandCenterStore)(BrandCenter);
