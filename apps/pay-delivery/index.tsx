import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { device } from '~/platform/device';
import { OFFLINE, ONLINE } from '~/tykit/biz/checkout/payWays';
import { Submit } from '~/tykit/buttons/Submit';
import { RadioBox } from '~/tykit/check/RadioBox';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

/** As the checkout keeps it: how the order is paid, and whether it opens a group. */
interface PayWay {
  payType?: string | number | null;
  openGroupon?: boolean | null;
}

/** Whether an order is paid at once or by a transfer. The checkout finds the choice on the device. */
export default function PayDelivery() {
  const [offersOffline, setOffersOffline] = useState(false);
  const [payType, setPayType] = useState<string | number>(-1);
  useEffect(() => {
    void (async () => {
      const way = (await storage.getJson<PayWay>(cache.ORDER_CONFIRM_PAYTYPE)) ?? { payType: 0 };
      await storage.remove(cache.ONLINE_REPAY_TYPE);
      // A group is only opened by a payment that comes in at once.
      if (way.openGroupon != null) return setPayType(0);
      // At once: what the buyer chooses while the setting is asked for must stand.
      setPayType(way.payType ?? -1);
      const answer = await ask('GET /sysconfig/paysetting/get-offline-pay-setting');
      setOffersOffline(succeeded(answer) && answer.context.status === 1);
    })();
  }, []);
  const confirm = async () => {
    await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType });
    msg.emit('router: back');
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="支付配送方式" />
      <View style={{ flex: 1, padding: look.edge, gap: look.gap }}>
        <Text style={{ fontSize: 12, color: look.soft }}>支付方式</Text>
        <RadioBox
          isSelectPay
          data={offersOffline ? [ONLINE, OFFLINE] : [ONLINE]}
          checked={payType}
          onCheck={setPayType}
          accessibilityLabel={AccessibilityLabel.PAY_DELIVERY.PAY_TYPE}
        />
      </View>
      <View style={{ padding: look.edge, paddingBottom: look.edge + device.insets.bottom }}>
        <Submit
          isLinear
          aotuFixed
          accessibilityLabel={AccessibilityLabel.PAY_DELIVERY.PAY_TYPE_DETERMINE}
          onClick={confirm}
        />
      </View>
    </View>
  );
}
