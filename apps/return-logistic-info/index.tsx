import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { ThirdPlatformType } from '~/api/records/goods';
import type { ReturnLogistics } from '~/api/records/returns';
import type { TrackingVO } from '~/api/records/trade';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { ParcelFacts } from '~/tykit/biz/orders/ParcelFacts';
import { Tracking } from '~/tykit/biz/orders/TrackingList';
import { LoadedPage } from '~/tykit/page/LoadedPage';

type Params = ScreenProps<'ReturnLogisticInfo'>['route']['params'];
interface Known {
  shipment: ReturnLogistics;
  tracking: ApiResponse<TrackingVO[]>;
}

const NONE = '无';

/** Parcels with JD's goods are tracked by JD, all others by their carrier. */
async function track({ code, no, phone }: ReturnLogistics, { orderId, thirdPlatformType }: Params) {
  if (Number(thirdPlatformType) !== ThirdPlatformType.JD)
    return ask('POST /trade/deliveryInfos', { body: { companyCode: code, deliveryNo: no, phone } });
  const body = { bizUid: null, orderId, thirdPlatformType };
  const answer = await ask('POST /logisticsLog/channel/deliveryInfos', { body });
  return { ...answer, context: answer.context?.logisticsDetailList };
}

async function load(params: Params): Promise<ApiResponse<Known>> {
  const shipment = await ask('GET /return/returnLogistics/:rid', { rid: params.rid ?? '' });
  if (!succeeded(shipment)) return { ...shipment, context: undefined };
  const isKnown = Object.keys(shipment.context).length > 0;
  const tracking = isKnown ? await track(shipment.context, params) : { ...shipment, context: [] };
  return { ...shipment, context: { shipment: shipment.context, tracking } };
}

/** The shipment of returned goods with its tracking. */
export default function ReturnLogisticInfo({ route: { params } }: ScreenProps<'ReturnLogisticInfo'>) {
  return (
    <LoadedPage title="退货物流信息" load={() => load(params)}>
      {({ shipment: { createTime, company, no }, tracking }, reload) => (
        <ScrollView>
          <ParcelFacts deliverDay={createTime?.split(' ')[0] || NONE} company={company || NONE} waybill={no || NONE} />
          <Tracking answer={tracking} onRetry={reload} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
