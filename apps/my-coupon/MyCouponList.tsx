import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { CouponCodeVO } from '~/api/records/coupons';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { formatDay, toDate } from '~/core/util/date';
import { CouponFrame } from '~/tykit/biz/coupon/CouponFrame';
import { openCouponGoods } from '~/tykit/biz/coupon/open';
import { scopeText, validityText } from '~/tykit/biz/coupon/words';
import { KitButton } from '~/tykit/buttons/KitButton';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { MyCouponStore } from './store';

const UNUSED = 0;
const USED = 1;
const states = ['', '已使用', '已过期'];

/** The coupons of one tab. */
export const MyCouponList = Relax<MyCouponStore>()(
  ['useStatus', 'couponType', 'dealData', 'setCouponDesc'],
  ({ relaxProps: { useStatus, couponType, dealData, setCouponDesc } }) => {
    const params = useMemo(() => ({ useStatus, couponType }), [useStatus, couponType]);
    return (
      <TyListView
        // A separate list for each tab, so that no rows of the last tab show while it loads.
        key={useStatus}
        url="/coupon-code/my-coupon"
        params={params}
        dataPropsName="context.couponCodeVos.content"
        keyProps="couponCodeId"
        isOrder
        onDataReached={dealData}
        renderRow={(coupon) => <MyCouponItem coupon={coupon} useStatus={useStatus} onHelp={setCouponDesc} />}
        renderEmpty={() => <TYEmpty desc="啊哦，什么券都没有~" />}
        style={{ paddingTop: look.gap }}
      />
    );
  },
);

interface MyCouponItemProps {
  coupon: CouponCodeVO;
  useStatus: number;
  onHelp: (text?: string) => void;
}

function MyCouponItem({ coupon, useStatus, onHelp }: MyCouponItemProps) {
  const { couponId = '', couponCodeId, couponDesc, startTime } = coupon;
  const { couponStarted = !startTime || toDate(startTime).getTime() <= serverNow() } = coupon;
  const isOpen = useStatus === UNUSED;
  const use = couponStarted ? '立即使用' : '可用商品';
  const openDetail = () => msg.emit('router: goToNext', { routeName: 'MyCouponDetail', couponId, couponCodeId });
  return (
    <CouponFrame
      coupon={coupon}
      scope={scopeText(coupon)}
      validity={validityText(coupon, formatDay)}
      // Used coupons can't be opened.
      onPress={useStatus === USED ? undefined : openDetail}
      control={
        <>
          <Tap label="使用说明" reach={10} onPress={() => onHelp(couponDesc)}>
            <Text style={styles.small}>使用说明</Text>
          </Tap>
          {isOpen ? (
            <KitButton size="small" onPress={() => openCouponGoods(coupon)}>
              {use}
            </KitButton>
          ) : (
            <Text style={styles.small}>{states[useStatus]}</Text>
          )}
        </>
      }
      style={[styles.item, !isOpen && { opacity: 0.6 }]}
    />
  );
}

const styles = StyleSheet.create({
  item: { marginHorizontal: look.edge, marginBottom: look.gap },
  small: { fontSize: 10, color: look.soft },
});
