import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { isSameId } from '~/core/util/sameId';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { chooseCoupons, choosePointsCate, onChooseCanExchange, setSort } from '../actions';
import { pointsMallMain, type SortType } from '../constant';

const sorts: readonly (readonly [label: string, type: SortType])[] = [
  ['积分价', 'points'],
  ['市场价', 'price'],
];

/** Tabs for the categories and for coupons, and the sort order. */
export function PointsMallCateBar() {
  const { cateList, cateId, pointsCouponListFlag, canExchange, sortType } = pointsMallMain.use();
  const chosen = cateList.findIndex((cate) => cateId !== null && isSameId(cate.cateId, cateId));
  const active = pointsCouponListFlag ? 1 : chosen < 0 ? 0 : chosen + 2;
  const choose = (at: number) => (at === 1 ? chooseCoupons() : choosePointsCate(cateList[at - 2]?.cateId ?? null));
  const color = theme.getThemeColor();
  const textStyle = (isOn: boolean) => [{ fontSize: 12 }, isOn && { color, fontWeight: '600' as const }];
  return (
    <View style={{ backgroundColor: look.card }}>
      <LineTabs
        scrolls
        tabs={['全部', '优惠券', ...cateList.map(({ cateName = '' }) => cateName)]}
        active={active}
        onChange={choose}
      />
      <View style={styles.row}>
        <Tap label="我能兑换" selected={canExchange} reach={6} onPress={onChooseCanExchange} style={styles.button}>
          <Text style={textStyle(canExchange)}>我能兑换</Text>
        </Tap>
        {sorts.map(([label, type]) => {
          const sort = sortType?.type === type ? sortType.sort : undefined;
          return (
            <Tap
              key={type}
              label={label}
              selected={Boolean(sort)}
              reach={6}
              onPress={() => setSort(type)}
              style={styles.button}
            >
              <Text style={textStyle(Boolean(sort))}>{label}</Text>
              <View>
                <Icon name="up" size={9} color={sort === 'asc' ? color : look.pale} />
                <Icon name="down" size={9} color={sort === 'desc' ? color : look.pale} />
              </View>
            </Tap>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 36, flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 112, height: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
