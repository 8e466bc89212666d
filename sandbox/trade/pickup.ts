import { shops } from '../goods/catalogue';
import type { Area } from '../mall';

/** Points where buyers can collect goods of the platform's own store. */
const points = [
  {
    name: '文三路自提点',
    areaName: '西湖区',
    streetName: '北山街道',
    pickupAddress: '文三路90号1楼',
    latitude: 30.2765,
    longitude: 120.1331,
  },
  {
    name: '滨江自提点',
    areaName: '滨江区',
    streetName: '西兴街道',
    pickupAddress: '江南大道588号',
    latitude: 30.2086,
    longitude: 120.2123,
  },
  {
    name: '城西自提点',
    areaName: '余杭区',
    streetName: '五常街道',
    pickupAddress: '文一西路969号',
    latitude: 30.2819,
    longitude: 120.0266,
  },
].map((point, at) => ({
  ...point,
  id: at + 1,
  phone: `8800${1001 + at}`,
  areaCode: '0571',
  provinceName: '浙江省',
  cityName: '杭州市',
  remark: '周一至周日 09:00-20:00',
}));

const hasPoints = (storeId: unknown) =>
  shops.some((shop) => shop.storeId === Number(storeId) && shop.companyType === 0);

/** The distance in metres, as the crow flies. */
function distance(a: { latitude: number; longitude: number }, latitude: number, longitude: number): number {
  const radians = Math.PI / 180;
  const x = (longitude - a.longitude) * radians * Math.cos(((latitude + a.latitude) / 2) * radians);
  return Math.round(Math.hypot(x, (latitude - a.latitude) * radians) * 6_371_000);
}

export const pickupPoint = (id: unknown) => points.find((point) => point.id === Number(id));

export const pickup: Area = {
  everybody: {
    'POST /pickup/batchQueryState': ({ body }) =>
      Object.fromEntries(body.storeIds.map((storeId) => [String(storeId), hasPoints(storeId)])),
    'POST /pickup/list': ({ body: { storeId, receivingLatitude, receivingLongitude } }) => ({
      pickupSettingVOList: hasPoints(storeId)
        ? points
            .map((point) => ({
              ...point,
              storeId: Number(storeId),
              storeName: shops.find((shop) => shop.storeId === Number(storeId))?.storeName,
              ...(Number(receivingLatitude) && {
                distance: distance(point, Number(receivingLatitude), Number(receivingLongitude)),
              }),
            }))
            .toSorted((a, b) => (a.distance ?? 0) - (b.distance ?? 0))
        : [],
    }),
  },
};
