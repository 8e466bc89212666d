import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { isSameId } from '~/core/util/sameId';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { openLayer } from '../actions/layers';
import { cartMain } from '../constant';

/** Yuan that a coupon takes off a store's freight. */
export const useFreightCoupon = (storeId: number): number =>
  cartMain.use(({ discountInfo }) =>
    Number(
      discountInfo?.selectFreightCoupons?.find((coupon) => isSameId(coupon.storeId, storeId))?.actualDiscount ?? 0,
    ),
  );

/** A store's freight after its coupon; absent if no ticked goods need delivery or there is no address. */
export function useFreight(storeId: number): number | undefined {
  const byCoupon = useFreightCoupon(storeId);
  return cartMain.use(({ freights, currentAddressInfo }) => {
    const { freight, singleFreight = [] } = freights[storeId] ?? {};
    return singleFreight.length && currentAddressInfo ? Math.max(0, sub(freight, byCoupon)) : undefined;
  });
}

/** The freight for a store's ticked goods. */
export function StoreFreight({ storeId }: { storeId: number }) {
  const freight = useFreight(storeId);
  const isEdit = cartMain.use((state) => state.isEdit);
  if (freight === undefined || isEdit) return null;
  const color = theme.getThemeColor();
  return (
    <Tap label="运费明细" reach={5} onPress={() => openLayer({ kind: 'freight', storeId })} style={styles.band}>
      <Text style={{ flex: 1, fontSize: 12 }}>{freight ? `运费 ¥${addZero(freight)}` : '已免运费'}</Text>
      <Text style={{ fontSize: 12, color }}>运费明细</Text>
      <Icon name="next" size={12} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  band: {
    height: 30,
    marginTop: 8,
    marginLeft: 28,
    paddingHorizontal: 8,
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '#FFF6EE',
  },
});
