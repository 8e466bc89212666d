import { Component, useEffect } from 'react';
import { View } from 'react-native';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { openGoodsList } from '~/tykit/biz/goods/open';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import type { HandleClick } from './components/CategoryGroup';
import { CategoryHeader } from './components/CategoryHeader';
import { CategoryMenu } from './components/CategoryMenu';
import { CategoryPanel } from './components/CategoryPanel';
import { CategoryStore } from './store';

const openGoods: HandleClick = (key, value, name, level) =>
  openGoodsList(key === 'brandIds' ? { brandIds: [value] } : { cateId: value, cateName: name, level });

const Categories = Relax<CategoryStore, { cateId?: Id }>()(
  ['cateList', 'init'],
  ({ cateId, relaxProps: { cateList, init } }) => {
    const { standIn, renew } = useLoaded(() => init(cateId));
    useEffect(() => msg.on('allList:refresh', () => void renew()), [renew]);
    if (standIn) return standIn;
    if (!cateList?.length) return <TYEmpty desc="暂无商品分类" />;
    return (
      <View style={{ flex: 1, flexDirection: 'row' }}>
        <CategoryMenu />
        <CategoryPanel handleClick={openGoods} />
      </View>
    );
  },
);

/** All categories: as a screen with a way back, and as a tab. */
class AllList extends Component<ScreenProps<'AllList' | 'AllListWithTarBar'>> {
  store!: CategoryStore;

  override render() {
    const { name, params } = this.props.route;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <CategoryHeader hasBack={name === 'AllList'} />
        <Categories cateId={params.cateId} />
      </View>
    );
  }
}

export default StoreProvider(CategoryStore)(AllList);
