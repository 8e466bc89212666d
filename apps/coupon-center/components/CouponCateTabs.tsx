import { StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { Chip } from '../../../tykit/buttons/Chip';
import { Icon } from '../../../tykit/Icon';
import { LinearGradient } from '../../../tykit/LinearGradient';
import { look } from '../../../tykit/look';
import { DropPanel } from '../../../tykit/page/DropPanel';
import { LineTabs } from '../../../tykit/page/LineTabs';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { gradient } from '../../../uilib/variables';
import type { CouponCenterStore } from '../store';

/** The categories in one row, and the way to all of them at once. */
export const CouponCateTabs = Relax<CouponCenterStore>()(
  {
    couponCateList: 'couponCateList',
    couponCateId: 'couponCateId',
    showCateMask: 'showCateMask',
    setCouponCate: noop,
    changeCateMask: noop,
  },
  ({ relaxProps: { couponCateList, couponCateId, showCateMask, setCouponCate, changeCateMask } }) => (
    <View style={styles.bar}>
      <View style={{ flex: 1 }}>
        <LineTabs
          scrolls
          tabs={couponCateList.map(({ couponCateName = '' }) => couponCateName)}
          active={couponCateList.findIndex((cate) => cate.couponCateId === couponCateId)}
          onChange={(at) => setCouponCate(couponCateList[at]?.couponCateId ?? -1)}
        />
        <View pointerEvents="none" style={styles.fade}>
          <LinearGradient {...gradient('rgba(255, 255, 255, 0)', look.card)} style={StyleSheet.absoluteFill} />
        </View>
      </View>
      <Tap label="全部" selected={showCateMask} onPress={changeCateMask} style={styles.all}>
        <Text style={showCateMask && { fontWeight: '500' }}>全部</Text>
        <Icon name={showCateMask ? 'up' : 'down'} size={14} />
      </Tap>
    </View>
  ),
);

/** All categories, three to a row. */
export const CouponCateMask = Relax<CouponCenterStore>()(
  { couponCateList: 'couponCateList', couponCateId: 'couponCateId', setCouponCate: noop, changeCateMask: noop },
  ({ relaxProps: { couponCateList, couponCateId, setCouponCate, changeCateMask } }) => (
    <DropPanel onClose={changeCateMask}>
      <View style={styles.grid}>
        {couponCateList.map((cate) => (
          <View key={cate.couponCateId} style={styles.cell}>
            <Chip
              text={cate.couponCateName ?? ''}
              isChosen={cate.couponCateId === couponCateId}
              onPress={() => setCouponCate(cate.couponCateId)}
            />
          </View>
        ))}
      </View>
    </DropPanel>
  ),
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: look.card },
  fade: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 40 },
  all: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 2 },
  grid: { padding: look.edge - 4, paddingBottom: 0, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '33.33%', padding: 4 },
});
