import { View } from 'react-native';
import { theme } from '~/core/theme';
import { PayPasswordDialog } from '~/tykit/biz/money/PayPasswordDialog';
import { look } from '~/tykit/look';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { dropCoupon, exchangeCoupon } from '../actions';
import { pointsMallMain } from '../constant';
import { Cost, PointsCouponFace } from './PointsCouponItem';

/** Confirms the chosen coupon and its price in points, then asks for the pay password. */
export function PointsCouponExchangeLayer({ renew }: { renew: () => unknown }) {
  const { pointsCoupon, pwdModalVisible } = pointsMallMain.use();
  return (
    <>
      <PromptModal
        visible={Boolean(pointsCoupon) && !pwdModalVisible}
        title="兑换商品"
        footer={[
          { text: '取消', onPress: dropCoupon },
          {
            text: '立即兑换',
            style: { color: theme.getThemeColor() },
            onPress: () => pointsMallMain.set({ pwdModalVisible: true }),
          },
        ]}
        bodyStyle={{ paddingHorizontal: look.edge }}
      >
        {pointsCoupon && (
          <View>
            <PointsCouponFace pointCoupon={pointsCoupon} style={{ backgroundColor: look.ground }} />
            <Cost points={pointsCoupon.points} />
          </View>
        )}
      </PromptModal>
      <PayPasswordDialog
        visible={pwdModalVisible}
        onCancel={dropCoupon}
        onConfirmed={(digest) => void exchangeCoupon(digest, renew)}
      />
    </>
  );
}
