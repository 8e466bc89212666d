import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShopGoodsRequest } from '~/api/records/distribution';
import { noop } from '~/core/noop';
import { PriceRange } from '~/tykit/biz/goods/PriceRange';
import { SidePanel } from '~/tykit/biz/goods/SidePanel';
import { SortBar } from '~/tykit/biz/goods/SortBar';
import { SortMenu } from '~/tykit/biz/goods/SortMenu';
import { type SortName, type SortType, sortFlagOf, UNSORTED } from '~/tykit/biz/goods/sort';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormScroll } from '~/tykit/form/FormScroll';
import { SearchField } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';

export type Criteria = Omit<ShopGoodsRequest, 'pageNum' | 'pageSize'> & { req?: number };
const EVERYTHING: Criteria = { keywords: null, sortFlag: 0 };
/** Whether the filters may hide goods of the shop. */
export const isNarrowed = ({ keywords, salePriceLow, salePriceHigh }: Criteria): boolean =>
  Boolean(keywords || salePriceLow || typeof salePriceHigh === 'number');

/** The price range as it is typed. */
interface Range {
  salePriceLow: string | null;
  salePriceHigh: string | null;
}
const NO_RANGE: Range = { salePriceLow: null, salePriceHigh: null };

/** Swaps the bounds of a range that was typed the wrong way round. */
function inOrder(range: Range): Range {
  const { salePriceLow: low, salePriceHigh: high } = range;
  return low && high && Number(low) > Number(high) ? { salePriceLow: high, salePriceHigh: low } : range;
}

const yuanOf = (typed: string | null): number | null => (typed === null ? null : Number(typed));

/** The filters and the order of the shop's goods, with the views that control them. */
export function useCriteria() {
  const [criteria, setCriteria] = useState(EVERYTHING);
  const [typed, setTyped] = useState('');
  const [sortType, setSortType] = useState(UNSORTED);
  /** The next order by price: highest first, then switching with each press. */
  const [price, setPrice] = useState<SortType['sort']>('desc');
  const [range, setRange] = useState(NO_RANGE);
  const [panel, setPanel] = useState<'sort' | 'filter'>();

  // `req` makes a repeated search differ from the list's first request, which lacks it.
  const apply = (changes: Criteria) =>
    setCriteria((before) => ({ ...before, keywords: typed.trim(), ...changes, req: 999 }));
  const sort = (type: SortName) => {
    const next: SortType = { type, sort: type === 'price' ? price : '' };
    if (type === 'price') setPrice(price === 'desc' ? 'asc' : 'desc');
    setSortType(next);
    setPanel(undefined);
    apply({ sortFlag: sortFlagOf(next) ?? 0 });
  };
  const toggle = (name: 'sort' | 'filter') => setPanel(panel === name ? undefined : name);

  const bar = (
    <View>
      <View style={styles.search}>
        <SearchField
          placeholder="搜索商品"
          value={typed}
          onChangeText={setTyped}
          onSearch={noop}
          returnKeyType="done"
        />
        <KitButton type="primary" size="small" onPress={() => apply({})}>
          搜索
        </KitButton>
      </View>
      <SortBar
        sortType={sortType}
        open={panel}
        setSort={sort}
        onMenu={() => toggle('sort')}
        onFilter={() => toggle('filter')}
      />
    </View>
  );
  const menu = panel === 'sort' && (
    <SortMenu type={sortType.type} isShow setSort={sort} onClose={() => setPanel(undefined)} />
  );
  const filter = panel === 'filter' && (
    <SidePanel
      quiet="重置"
      onQuiet={() => setRange(NO_RANGE)}
      onConfirm={() => {
        const bounds = inOrder(range);
        setRange(bounds);
        setPanel(undefined);
        apply({ salePriceLow: yuanOf(bounds.salePriceLow), salePriceHigh: yuanOf(bounds.salePriceHigh) });
      }}
      onClose={() => setPanel(undefined)}
    >
      <FormScroll contentContainerStyle={{ padding: look.edge }}>
        <PriceRange
          low={range.salePriceLow}
          high={range.salePriceHigh}
          onChange={(changes) => setRange({ ...range, ...changes })}
        />
      </FormScroll>
    </SidePanel>
  );
  return { criteria, bar, menu, filter };
}

const styles = StyleSheet.create({
  search: {
    paddingVertical: 8,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.card,
  },
});
