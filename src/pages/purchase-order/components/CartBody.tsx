import { useState } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { RecommendGoodsList } from '~/tykit/biz/recommend/RecommendGoodsList';
import { useReadOn } from '~/tykit/biz/recommend/useReadOn';
import { FormScroll } from '~/tykit/form/FormScroll';
import { ListNoMore } from '~/tykit/list/ListNoMore';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { init } from '../actions/load';
import { cartMain } from '../constant';
import { InvalidGoodsBlock } from './InvalidGoodsBlock';
import { StoreItem } from './StoreItem';

export function CartBody() {
  const isWMLoading = cartMain.use((state) => state.isWMLoading);
  const failure = cartMain.use((state) => state.failure);
  const isOpenRecommend = cartMain.use((state) => state.isOpenRecommend);
  const [isRefreshing, setRefreshing] = useState(false);
  const [hasRecommended, setHasRecommended] = useState(false);
  const readOn = useReadOn();
  if (isWMLoading) return <GoodsListSkeleton />;
  if (failure) return <LoadFailed answer={failure} onRetry={() => void init()} />;

  const refresh = async () => {
    setRefreshing(true);
    await init();
    setRefreshing(false);
  };
  return (
    <FormScroll
      style={{ flex: 1 }}
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={() => void refresh()} />}
      {...(isOpenRecommend && readOn.scroll)}
    >
      <Lines hasEnd={!isOpenRecommend || !hasRecommended} />
      {isOpenRecommend && <RecommendGoodsList type="0" {...readOn.list} setHideComponent={setHasRecommended} />}
    </FormScroll>
  );
}

function Lines({ hasEnd }: { hasEnd: boolean }) {
  const isEmpty = cartMain.use((state) => !state.goodsInfoList.length);
  const stores = cartMain.use((state) => state.shownStores);
  const isFilteredOut = cartMain.use((state) => !state.shownStores.length && !state.invalidGoodsList.length);
  if (isEmpty) return <TYEmpty emptyImg="cart" desc="您的购物车是空哒" isToGoodsList marginTop={500} />;
  return (
    <View style={styles.list}>
      {stores.map((store) => (
        <StoreItem key={store.storeId} store={store} />
      ))}
      <InvalidGoodsBlock />
      {isFilteredOut && <TYEmpty emptyImg="cart" desc="没有符合条件的商品" marginTop={600} />}
      {hasEnd && <ListNoMore />}
    </View>
  );
}

const styles = StyleSheet.create({ list: { padding: look.edge, gap: look.gap } });
