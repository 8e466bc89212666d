import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { PointsOrderConfirmStore } from '../store';

/** The price in points, and the button that places the order. */
export const PointsOrderSubmitBar = Relax<PointsOrderConfirmStore>()(
  ['totalPoints', 'checkPassword'],
  ({ relaxProps: { totalPoints, checkPassword } }) => (
    <View style={styles.bar}>
      <Text>订单金额：</Text>
      <PointsText points={totalPoints} size={20} />
      <View style={{ flex: 1 }} />
      <Submit isLinear text="提交订单" onClick={checkPassword} />
    </View>
  ),
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 56 + device.insets.bottom,
    paddingHorizontal: look.edge,
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
  },
});
