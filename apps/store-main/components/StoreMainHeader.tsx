import { StatusBar, StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { BEST_SCORE } from '~/api/records/stores';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { device } from '~/platform/device';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { SearchEntry } from '~/tykit/form/SearchField';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { StoreMainStore } from '../store';

/** The store's name and rating, with the search in the store. */
export const StoreMainHeader = Relax<StoreMainStore, { search: () => void }>()(
  ['store', 'loading', 'isShow', 'menuList', 'isMenuBoxFlag', 'handClick', 'follow'],
  ({ search, relaxProps: { store, loading, isShow, menuList, isMenuBoxFlag, handClick, follow } }) => {
    const color = theme.getThemeTextColor();
    const score = store.storeEvaluateSumVO?.sumCompositeScore || BEST_SCORE;
    return (
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.header}>
        <StatusBar translucent backgroundColor="transparent" barStyle="light-content" />
        <View style={styles.line}>
          <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
            <Icon name="back" size={24} color={color} />
          </Tap>
          <SearchEntry placeholder="搜索商品" onPress={search} />
          {menuList && menuList.length > 0 && (
            <Tap label="导航" onPress={() => handClick(!isMenuBoxFlag)} style={styles.menu}>
              <Icon name="more" size={22} color={color} />
            </Tap>
          )}
        </View>
        <View style={[styles.line, { gap: 10 }]}>
          <StoreLogo src={store.storeLogo} size={48} radius={8} />
          {loading ? (
            <View style={styles.texts}>
              <View style={[styles.unknown, { width: 126, height: 18 }]} />
              {isShow && <View style={[styles.unknown, { width: 103, height: 14 }]} />}
            </View>
          ) : (
            <View style={styles.texts}>
              <Text numberOfLines={1} style={[styles.name, { color }]}>
                {store.storeName}
              </Text>
              <View style={styles.marks}>
                {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
                {isShow && store.storeId !== undefined && (
                  <Text style={{ fontSize: 12, color }}>综合评分 {addZero(score)}</Text>
                )}
              </View>
            </View>
          )}
          {store.storeId !== undefined && <FollowKey isFollowed={Boolean(store.isFollowed)} onPress={follow} />}
        </View>
      </LinearGradient>
    );
  },
);

function FollowKey({ isFollowed, onPress }: { isFollowed: boolean; onPress: () => Promise<void> }) {
  const [color, main] = [theme.getThemeTextColor(), theme.getThemeColor()];
  const text = isFollowed ? '已关注' : '关注有礼';
  return (
    <SlowTap
      label={text}
      selected={isFollowed}
      reach={8}
      onPress={onPress}
      style={[styles.follow, { borderColor: color }, !isFollowed && { backgroundColor: color }]}
    >
      {!isFollowed && <Icon name="like" size={12} color={main} />}
      <Text style={{ fontSize: 12, color: isFollowed ? color : main }}>{text}</Text>
    </SlowTap>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: device.top, paddingHorizontal: 12, paddingBottom: 12, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center' },
  back: { width: 36, height: 40, marginLeft: -8, justifyContent: 'center' },
  menu: { width: 36, height: 40, marginRight: -8, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minHeight: 40, gap: 4, justifyContent: 'center' },
  unknown: { borderRadius: 4, backgroundColor: 'rgba(255, 255, 255, 0.4)' },
  name: { fontSize: 18, fontWeight: '600' },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  follow: {
    height: 28,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
});
