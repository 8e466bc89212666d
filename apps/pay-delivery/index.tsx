import { useState } from 'react';
import { View } from 'react-native';
import { config } from '~/core/config';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { device } from '~/platform/device';
import { ONLINE, offeredPayWays, type PayWay } from '~/tykit/biz/checkout/payWays';
import { Submit } from '~/tykit/buttons/Submit';
import { RadioBox } from '~/tykit/check/RadioBox';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Card } from '~/tykit/page/Card';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The choices that the checkout has stored. */
interface Kept {
  payType?: string | number | null;
  openGroupon?: boolean | null;
}

interface Offer {
  ways: readonly PayWay[];
  chosen: string | number;
}

async function load(): Promise<ApiResponse<Offer>> {
  const kept = (await storage.getJson<Kept>(cache.ORDER_CONFIRM_PAYTYPE)) ?? { payType: 0 };
  await storage.remove(cache.ONLINE_REPAY_TYPE);
  // Group purchases need an online payment, which arrives at once.
  if (kept.openGroupon != null) return { code: config.SUCCESS_CODE, context: { ways: [ONLINE], chosen: 0 } };
  const answer = await offeredPayWays();
  if (!succeeded(answer)) return { ...answer, context: undefined };
  return { ...answer, context: { ways: answer.context, chosen: kept.payType ?? -1 } };
}

/** Chooses between online payment and transfer. The checkout reads the choice from the device. */
export default function PayDelivery() {
  return (
    <LoadedPage title="支付配送方式" load={load}>
      {(offer) => <Choice {...offer} />}
    </LoadedPage>
  );
}

function Choice({ ways, chosen }: Offer) {
  const [payType, setPayType] = useState(chosen);
  const confirm = async () => {
    await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType });
    msg.emit('router: back');
  };
  return (
    <>
      <View style={{ flex: 1, padding: look.edge }}>
        <Card title="支付方式">
          <RadioBox
            isSelectPay
            data={ways}
            checked={payType}
            onCheck={setPayType}
            accessibilityLabel={AccessibilityLabel.PAY_DELIVERY.PAY_TYPE}
            style={{ paddingHorizontal: look.edge }}
          />
        </Card>
      </View>
      <View style={{ padding: look.edge, paddingBottom: look.edge + device.insets.bottom }}>
        <Submit
          isLinear
          aotuFixed
          accessibilityLabel={AccessibilityLabel.PAY_DELIVERY.PAY_TYPE_DETERMINE}
          onClick={confirm}
        />
      </View>
    </>
  );
}
