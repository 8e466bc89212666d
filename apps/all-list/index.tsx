import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { StoreProvider } from '~/core/state/store';
import { openGoodsList } from '~/tykit/biz/goods/open';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import type { HandleClick } from './components/CategoryGroup';
import { CategoryHeader } from './components/CategoryHeader';
import { CategoryMenu } from './components/CategoryMenu';
import { CategoryPanel } from './components/CategoryPanel';
import { CategoryStore } from './store';

const openGoods: HandleClick = (key, value, name, level) =>
  openGoodsList(key === 'brandIds' ? { brandIds: [value] } : { cateId: value, cateName: name, level });

/** All categories: as a screen with a way back, and as a tab. */
class AllList extends Component<ScreenProps<'AllList' | 'AllListWithTarBar'>> {
  store!: CategoryStore;
  #off?: () => void;

  #load = () => this.store.init(this.props.route.params.cateId);

  override componentDidMount() {
    this.#off = msg.on('allList:refresh', () => void this.store.renew(this.props.route.params.cateId));
    void this.#load();
  }
  override componentWillUnmount() {
    this.#off?.();
  }

  #renderBody() {
    const cateList = this.store.state().get('cateList');
    if (!cateList) return this.store.state().get('isLoading') ? <Loading /> : <LoadFailed onRetry={this.#load} />;
    if (!cateList.length) return <TYEmpty desc="暂无商品分类" />;
    return (
      <View style={{ flex: 1, flexDirection: 'row' }}>
        <CategoryMenu />
        <CategoryPanel handleClick={openGoods} />
      </View>
    );
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <CategoryHeader hasBack={this.props.route.name === 'AllList'} />
        {this.#renderBody()}
      </View>
    );
  }
}

export default StoreProvider(CategoryStore)(AllList);
