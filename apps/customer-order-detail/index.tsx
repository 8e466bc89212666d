import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PromotedTradeVO } from '~/api/records/distribution';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { leaveForUserCentre } from '~/tykit/biz/account/userCentre';
import { Attached, picturesOf } from '~/tykit/biz/orders/Attached';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import { distanceBetween } from '~/tykit/biz/orders/distance';
import { NOT_FOUND } from '~/tykit/biz/orders/leadToOrders';
import { Papers } from '~/tykit/biz/orders/Papers';
import { PickupCodeCard } from '~/tykit/biz/orders/PickupCodeCard';
import { PickupLocation } from '~/tykit/biz/orders/PickupLocation';
import { isOwnPurchase } from '~/tykit/biz/orders/promoted';
import { hasCode, isVirtual } from '~/tykit/biz/orders/states';
import { cards } from '~/tykit/cards';
import { ImgPreview } from '~/tykit/image/ImgPreview';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { CustomerOrderGoods } from './CustomerOrderGoods';
import { CustomerOrderStatusInfo } from './CustomerOrderStatusInfo';

async function load(oId: string): Promise<ApiResponse<PromotedTradeVO>> {
  const answer = await ask('GET /trade/distribute/:tid', { tid: oId });
  if (succeeded(answer)) return { ...answer, context: { ...BLANK, id: oId, ...answer.context } };
  return { ...answer, context: undefined };
}

/** Leaves the screen, which can't show anything without the order. */
function leadOn(refusal: ApiResponse): void {
  if (refusal.code === NOT_FOUND) {
    tip('订单不存在');
    leaveForUserCentre();
  } else {
    tipFailure(refusal);
    msg.emit('router: replace', { routeName: 'CustomerOrderList' });
  }
}

/** An order that a distributor has brought in. It belongs to his customer, so he can only look at it. */
export default function CustomerOrderDetail({ route }: ScreenProps<'CustomerOrderDetail'>) {
  const { oId = '', showCommission = true } = route.params;
  return (
    <LoadedPage title="订单详情" load={() => load(oId)} refused={leadOn}>
      {(order) => <PromotedOrder order={order} showCommission={showCommission} />}
    </LoadedPage>
  );
}

function PromotedOrder({ order, showCommission }: { order: PromotedTradeVO; showCommission: boolean }) {
  /** The position of the attached picture that is open. */
  const [opened, setOpened] = useState<number>();
  const { writeOffInfo, orderTag, pickupFlag, pickSettingInfo, consignee } = order;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: look.edge }}>
        <CustomerOrderStatusInfo order={order} />
        {hasCode(order) && (
          <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
            <PickupCodeCard text={writeOffInfo?.writeOffCode} isVirtualFlag={orderTag?.virtualFlag} />
          </View>
        )}
        {pickupFlag && (
          <PickupLocation pickSettingInfoVo={pickSettingInfo} distance={distanceBetween(pickSettingInfo, consignee)} />
        )}
        {!isVirtual(order) && consignee && (
          <ConsigneeCard address={consignee.detailAddress ?? ''} name={consignee.name} phone={consignee.phone} />
        )}
        <CustomerOrderGoods order={order} showCommission={showCommission} />
        {(isOwnPurchase(order) || picturesOf(order).length > 0) && (
          <View style={cards.card}>
            {isOwnPurchase(order) && <Papers order={order} />}
            <Attached order={order} onPress={setOpened} />
          </View>
        )}
      </ScrollView>
      {opened !== undefined && (
        <ImgPreview data={picturesOf(order, opened)} changeAnnexMask={() => setOpened(undefined)} />
      )}
    </>
  );
}

/** Defaults for fields that the server may leave out. */
const BLANK: Pick<PromotedTradeVO, 'tradeState' | 'tradeItems' | 'tradePrice'> = {
  tradeState: {} as PromotedTradeVO['tradeState'],
  tradeItems: [],
  tradePrice: { totalPrice: 0 },
};
