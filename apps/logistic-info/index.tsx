import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { TrackingVO } from '~/api/records/trade';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { RouteParams, ScreenProps } from '~/core/routes';
import { ParcelFacts } from '~/tykit/biz/orders/ParcelFacts';
import { Tracking } from '~/tykit/biz/orders/TrackingList';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

type Params = RouteParams['LogisticInfo'];

interface Parcel {
  deliverDay?: string;
  company?: string;
  waybill?: string;
  /** The carrier's answer. */
  tracking: ApiResponse<TrackingVO[]>;
}

/** Outside sources with their own tracking. */
const SOURCES = [0, 1];

/** For a prize all data come from the route's parameters. */
async function loadPrize(params: Params): Promise<ApiResponse<Parcel>> {
  const { logisticsCode: companyCode, logisticsNo: deliveryNo, phone } = params;
  const tracking = await ask('POST /trade/deliveryInfos', { body: { companyCode, deliveryNo, phone } });
  const { deliveryTimeOfString: deliverDay, logisticsCompany: company } = params;
  return { code: 'K000000', context: { deliverDay, company, waybill: deliveryNo, tracking } };
}

async function loadParcel(params: Params): Promise<ApiResponse<Parcel>> {
  const { orderId: tid = '', deliverId = '', type = 0, bizUid, lmOrderId } = params;
  const shipment = await ask('GET /trade/shipments/:tid/:deliverId/:type', { tid, deliverId, type });
  if (!succeeded(shipment)) return { ...shipment, context: undefined };
  const { deliverTime, consignee, logistics = {} } = shipment.context;
  const { logisticStandardCode: companyCode, logisticNo: waybill, logisticCompanyName: company } = logistics;
  const parcel = { deliverDay: deliverTime?.split(' ')[0], company, waybill };

  const thirdPlatformType = Number(params.thirdPlatformType ?? -1);
  if (SOURCES.includes(thirdPlatformType)) {
    const body = { bizUid, orderId: lmOrderId, thirdPlatformType };
    const log = await ask('POST /logisticsLog/channel/deliveryInfos', { body });
    const tracking = { ...log, context: log.context?.logisticsDetailList };
    return { ...shipment, context: { ...parcel, tracking } };
  }
  const tracking = await ask('POST /trade/deliveryInfos', {
    body: { companyCode, deliveryNo: waybill, phone: consignee?.phone },
  });
  return { ...shipment, context: { ...parcel, tracking } };
}

/** The tracking of a parcel or a prize. */
export default function LogisticInfo({ route }: ScreenProps<'LogisticInfo'>) {
  const load = () => (route.params.type === 'prizeInfo' ? loadPrize(route.params) : loadParcel(route.params));
  return (
    <LoadedPage title="物流信息" load={load}>
      {({ tracking, ...parcel }, reload) => (
        <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
          <ParcelFacts {...parcel} />
          <Tracking answer={tracking} onRetry={reload} />
        </ScrollView>
      )}
    </LoadedPage>
  );
}
