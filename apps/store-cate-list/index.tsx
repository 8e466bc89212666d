import { useCallback, useEffect, useMemo, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { StoreCateVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { myPvUvStatis } from '~/tykit/biz/statistics/pageViews';
import { openStoreGoods } from '~/tykit/biz/stores/openStoreGoods';
import { isExpired, saysSomething, storeInfo, tellNoStore } from '~/tykit/biz/stores/store';
import { SearchEntry } from '~/tykit/form/SearchField';
import { Icon } from '~/tykit/Icon';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { SearchBar } from '~/tykit/page/SearchBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { branchesOf } from './tree';

/** The categories of one store; a tap leads to its goods. */
export default function StoreCateList({ route: { params } }: ScreenProps<'StoreCateList'>) {
  const { storeId = '' } = params;
  const [cateList, setCateList] = useState<readonly StoreCateVO[]>([]);
  const [state, setState] = useState<'loading' | 'failed' | 'done'>('loading');
  const branches = useMemo(() => branchesOf(cateList), [cateList]);

  const load = useCallback(async () => {
    setState('loading');
    const [categories, store] = await Promise.all([ask('POST /storeCate', { body: { storeId } }), storeInfo(storeId)]);
    setState(saysSomething(categories) && saysSomething(store) ? 'done' : 'failed');
    if (!succeeded(categories)) return;
    if (succeeded(store)) {
      myPvUvStatis('StoreCateList', [{ shopId: store.context.companyInfoId }]);
      setCateList(categories.context);
    } else if (!isExpired(store)) tellNoStore(store);
  }, [storeId]);
  useEffect(() => void load(), [load]);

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
      {state === 'failed' ? (
        <LoadFailed onRetry={load} />
      ) : (
        <ScrollView contentContainerStyle={styles.tree}>
          <Tap label="全部商品" onPress={() => open({})} style={styles.all}>
            <Text>全部商品</Text>
          </Tap>
          {branches.map((top) => (
            <View key={top.storeCateId}>
              <Tap label={top.cateName ?? ''} onPress={() => open(top)} style={styles.head}>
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
                    onPress={() => open(category)}
                    style={styles.chip}
                  >
                    <Text numberOfLines={1} style={{ fontSize: 12 }}>
                      {category.cateName}
                    </Text>
                  </Tap>
                ))}
              </View>
            </View>
          ))}
        </ScrollView>
      )}
      {state === 'loading' && <Loading />}
    </View>
  );
}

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
