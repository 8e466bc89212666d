import { Component } from 'react';
import { View } from 'react-native';
import { StoreProvider } from '../../core/state/store';
import { Header } from '../../tykit/Header';
import { Loading } from '../../tykit/Loading';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { TYEmpty } from '../../tykit/TYEmpty';
import { BrandList } from './components/BrandList';
import { SearchBox } from './components/SearchBox';
import { BrandCenterStore } from './store';

/** Every brand of the mall, by its initial. */
class BrandCenter extends Component {
  store!: BrandCenterStore;

  override componentDidMount() {
    return this.store.init();
  }

  #renderBody() {
    const { store } = this;
    const groups = store.state().get('brandList');
    if (groups?.length) return <BrandList groups={groups} />;
    if (groups) return <TYEmpty emptyImg="shop" desc="没有搜索到任何品牌" />;
    return store.state().get('refreshing') ? <Loading /> : <LoadFailed onRetry={() => void store.init()} />;
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="品牌中心" barColor="dark-content" />
        <SearchBox />
        {this.#renderBody()}
      </View>
    );
  }
}

export default StoreProvider(BrandCenterStore)(BrandCenter);
