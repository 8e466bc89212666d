import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { theme } from '~/core/theme';
import type { CardCategory, CardGoods } from '~/tykit/biz/cards/cardCategories';
import { asSku } from '~/tykit/biz/goods/facts';
import { Arrows } from '~/tykit/biz/goods/SortBar';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { SteadyList } from '~/tykit/list/SteadyList';
import { MoreFailed } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Spinner } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Block } from '~/tykit/skeleton/Block';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type CateGoodsItem, CategoryRun, type CateSort, type Page, type Question, type Shown } from '../goods';
import { GoodsCard } from './GoodsCard';
import { ThirdCateBar } from './ThirdCateBar';

/** Milliseconds for which a tapped category stays marked while the list scrolls past others. */
const SETTLING = 800;

async function askGoods({ activityCustomerId, ruleId }: CardGoods, question: Question): Promise<ApiResponse<Page>> {
  const answer = await ask('POST /goods/spuList', { body: { ...question, activityCustomerId, ruleId } });
  if (!succeeded(answer)) return answer as ApiResponse<never>;
  const { content = [], totalElements: total = 0 } = answer.context.goodsInfoPage ?? {};
  return {
    ...answer,
    context: { rows: content.map(asSku).map((sku) => ({ ...sku, specText: sku.goodsInfoGg })), total },
  };
}

interface CateGoodsListProps {
  card: CardGoods;
  /** Third-level categories. */
  categories: readonly CardCategory[];
  onAdd: (skuId: string) => void;
}

/** The goods of several categories as one list, below a bar that marks the category in view. */
export function CateGoodsList({ card, categories, onAdd }: CateGoodsListProps) {
  const [, draw] = useState<Shown>();
  const [run] = useState(() => new CategoryRun(categories, (question) => askGoods(card, question), draw));
  const [viewed, setViewed] = useState(categories[0]?.cateId);
  const list = useRef<FlashListRef<CateGoodsItem>>(null);
  const tappedAt = useRef(0);
  useEffect(() => {
    const [first] = run.categories;
    if (first) run.start(first.cateId);
    return run.stop;
  }, [run]);

  const { goods, loading, failure } = run.shown;
  const begin = (id: Id) => {
    setViewed(id);
    run.start(id);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const sortBy = (order: 'sales' | 'price') => {
    run.sortBy(order);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const choose = (id: Id) => {
    tappedAt.current = Date.now();
    const index = goods.findIndex(({ categoryId }) => categoryId === id);
    if (index < 0) return begin(id);
    setViewed(id);
    void list.current?.scrollToIndex({ index, animated: true });
  };
  const follow = () => {
    const id = goods[list.current?.getFirstVisibleIndex() ?? 0]?.categoryId;
    if (id !== undefined && Date.now() - tappedAt.current > SETTLING) setViewed(id);
  };

  const nameOf = (id: Id) => categories.find(({ cateId }) => cateId === id)?.cateName;
  const { previous } = run;
  return (
    <View style={{ flex: 1 }}>
      <ThirdCateBar categories={categories} chosen={viewed} onChoose={choose} />
      <Orders sort={run.shown.sort} onSort={sortBy} />
      <SteadyList
        ref={list}
        data={goods}
        keyExtractor={({ goodsInfoId }) => goodsInfoId}
        renderItem={({ item, index }) => (
          <>
            {item.categoryId !== goods[index - 1]?.categoryId && <Head name={nameOf(item.categoryId)} />}
            <GoodsCard goods={item} onAdd={onAdd} />
          </>
        )}
        // Another order starts at the top. Otherwise the list would follow the goods that were in view.
        maintainVisibleContentPosition={{ disabled: true }}
        onScroll={follow}
        scrollEventThrottle={100}
        onEndReached={() => failure || run.more()}
        onEndReachedThreshold={0.8}
        refreshControl={
          goods.length > 0 && previous !== undefined ? (
            <RefreshControl
              refreshing={false}
              title={`下拉查看${nameOf(previous)}`}
              titleColor={theme.getThemeColor()}
              tintColor={theme.getThemeColor()}
              onRefresh={() => begin(previous)}
            />
          ) : undefined
        }
        ListEmptyComponent={
          loading ? (
            <CateGoodsListSkeleton />
          ) : failure ? (
            <LoadFailed answer={failure} onRetry={run.more} />
          ) : (
            <TYEmpty desc="该分类暂无商品" marginTop={400} />
          )
        }
        ListFooterComponent={goods.length ? <Foot {...run.shown} onRetry={run.more} /> : null}
      />
    </View>
  );
}

function Orders({ sort, onSort }: { sort: CateSort; onSort: (order: 'sales' | 'price') => void }) {
  const isByPrice = sort === 'dearest' || sort === 'cheapest';
  const paint = (isOn: boolean) => ({ fontSize: 12, color: isOn ? theme.getThemeColor() : look.ink });
  return (
    <View style={styles.orders}>
      <Tap label="销量" reach={6} selected={sort === 'sales'} onPress={() => onSort('sales')} style={styles.order}>
        <Text style={paint(sort === 'sales')}>销量</Text>
      </Tap>
      <Tap label="价格" reach={6} selected={isByPrice} onPress={() => onSort('price')} style={styles.order}>
        <Text style={paint(isByPrice)}>价格</Text>
        <Arrows sort={sort === 'dearest' ? 'desc' : sort === 'cheapest' ? 'asc' : ''} />
      </Tap>
    </View>
  );
}

const Head = ({ name }: { name?: string }) => (
  <View style={styles.head}>
    <View style={[styles.mark, { backgroundColor: theme.getThemeColor() }]} />
    <Text style={{ fontSize: 12, fontWeight: '500' }}>{name}</Text>
  </View>
);

function footText(loading: Shown['loading'], follows: Shown['follows']): string {
  if (loading) return loading === 'next' ? '正在加载下一个类目商品...' : '正在加载更多商品...';
  return follows ? '准备加载下一个类目...' : '已加载全部商品';
}

function Foot({ loading, waiting, follows, failure, onRetry }: Shown & { onRetry: () => void }) {
  if (failure) return <MoreFailed onRetry={onRetry} />;
  if (!loading && follows === 'more') return null;
  return (
    <View style={styles.foot}>
      {loading && <Spinner size={14} />}
      <View>
        <Text style={styles.note}>{footText(loading, follows)}</Text>
        {waiting > 0 && <Text style={styles.note}>已加载 {waiting} 个新商品</Text>}
      </View>
    </View>
  );
}

/** Stands in for the goods until the first ones have loaded. */
const CateGoodsListSkeleton = () => (
  <View style={{ padding: look.gap, gap: look.edge }}>
    {Array.from({ length: 7 }, (_, at) => (
      <View key={at} style={{ flexDirection: 'row', gap: look.gap }}>
        <Block width={100} height={100} />
        <View style={{ flex: 1, gap: look.gap }}>
          <Block height={14} />
          <Block width={80} height={14} />
          <Block width={56} height={18} />
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  orders: { height: 32, paddingHorizontal: look.gap, flexDirection: 'row', gap: 24 },
  order: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  head: { height: 30, paddingHorizontal: look.gap, flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 12, height: 2, borderRadius: 1 },
  foot: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: look.gap },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
});
