import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { StoreCateVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { PageView } from '~/tykit/biz/statistics/PageView';
import { openStoreGoods } from '~/tykit/biz/stores/openStoreGoods';
import { isExpired, storeInfo, tellNoStore } from '~/tykit/biz/stores/store';
import { SearchEntry } from '~/tykit/form/SearchField';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { SearchBar } from '~/tykit/page/SearchBar';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type Branch as BranchOf, branchesOf } from './tree';

/** Loads the categories of a store, after checking that the store exists. */
async function load(storeId: Id) {
  const [categories, store] = await Promise.all([ask('POST /storeCate', { body: { storeId } }), storeInfo(storeId)]);
  if (!succeeded(store)) return store as ApiResponse<never>;
  // The page itself reports this failure.
  if (!succeeded(categories)) return { ...categories, isTold: true, context: undefined };
  return { ...categories, context: { categories: categories.context, shopId: store.context.companyInfoId } };
}
const tellWhy = (refusal: ApiResponse) => isExpired(refusal) || tellNoStore(refusal);

/** The categories of one store. A tap opens the goods of a category. */
export default function StoreCateList({ route: { params } }: ScreenProps<'StoreCateList'>) {
  const { storeId = '' } = params;
  const open = ({ storeCateId, cateName }: Partial<StoreCateVO>) => openStoreGoods({ storeId, storeCateId, cateName });
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <SearchBar hasBack>
        <SearchEntry
          placeholder="搜索本店商品"
          onPress={() => msg.emit('router: goToNext', { routeName: 'StoreSearch', storeId })}
        />
      </SearchBar>
      <LoadedPart load={() => load(storeId)} refused={tellWhy}>
        {({ categories, shopId }) => (
          <ScrollView contentContainerStyle={styles.tree}>
            <PageView page="StoreCateList" shopId={shopId} />
            <Tap label="全部商品" onPress={() => open({})} style={styles.all}>
              <Text>全部商品</Text>
            </Tap>
            {branchesOf(categories).map((top) => (
              <Branch key={top.storeCateId} top={top} onOpen={open} />
            ))}
          </ScrollView>
        )}
      </LoadedPart>
    </View>
  );
}

/** A category with its subcategories. */
const Branch = ({ top, onOpen }: { top: BranchOf; onOpen: (category: StoreCateVO) => void }) => (
  <View>
    <Tap label={top.cateName ?? ''} onPress={() => onOpen(top)} style={styles.head}>
      <Text numberOfLines={1} style={{ flex: 1, fontWeight: '600' }}>
        {top.cateName}
      </Text>
      <Icon name="next" size={16} color={look.soft} />
    </Tap>
    <View style={styles.chips}>
      {top.children.map((category) => (
        <Tap
          key={category.storeCateId}
          label={category.cateName ?? ''}
          reach={4}
          onPress={() => onOpen(category)}
          style={styles.chip}
        >
          <Text numberOfLines={1} style={{ fontSize: 12 }}>
            {category.cateName}
          </Text>
        </Tap>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  tree: { paddingHorizontal: look.edge, paddingTop: 4, paddingBottom: 85 },
  all: {
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
  head: { height: 48, flexDirection: 'row', alignItems: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: look.gap },
  chip: {
    width: '31.5%',
    height: 32,
    paddingHorizontal: 8,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
});
