import { byLetter, chain, isComplete, type Region, regions } from './goods/regions';
import type { Place } from './goods/stock';
import { type Area, type Asked, held, type Mall, refuse, type Visit } from './mall';

const MOST = 20;
const hotCities = [
  '110100',
  '310100',
  '440100',
  '440300',
  '330100',
  '320100',
  '510100',
  '420100',
  '610100',
  '500100',
  '320500',
  '120100',
];

/** A delivery address; the names of its fields are the server's. */
export interface Address extends Place {
  deliveryAddressId: string;
  consigneeName: string;
  consigneeNumber: string;
  deliveryAddress: string;
  houseNum?: string;
  latitude?: number;
  longitude?: number;
  /** 1: the customer's default address. */
  isDefaltAddress: number;
}

const all = held(() => ({
  number: 2,
  lists: new Map<string, Address[]>([
    [
      'c1001',
      [
        {
          deliveryAddressId: 'a1',
          consigneeName: '林小满',
          consigneeNumber: '13812345678',
          provinceId: 330000,
          cityId: 330100,
          areaId: 330106,
          streetId: 330106002,
          deliveryAddress: '浙江省杭州市西湖区北山街道文三路90号',
          houseNum: '3幢1201室',
          latitude: 30.2741,
          longitude: 120.1402,
          isDefaltAddress: 1,
        },
        {
          deliveryAddressId: 'a2',
          consigneeName: '林建国',
          consigneeNumber: '13700001111',
          provinceId: 650000,
          cityId: 650100,
          areaId: 650102,
          streetId: null,
          deliveryAddress: '新疆维吾尔自治区乌鲁木齐市天山区解放北路18号',
          houseNum: '2单元302室',
          isDefaltAddress: 0,
        },
      ],
    ],
  ]),
}));
/** Customers' delivery addresses, the default one first, then the newest. */
export function addresses(mall: Mall) {
  const { lists } = all(mall);
  return {
    of: (customerId: string): Address[] =>
      (lists.get(customerId) ?? []).toSorted((a, b) => b.isDefaltAddress - a.isDefaltAddress),
    set: (customerId: string, list: Address[]) => void lists.set(customerId, list),
    nextId: () => `a${++all(mall).number}`,
  };
}

const record = (address: Address) => ({
  ...address,
  addressDetail: chain(address)
    .map(({ addrName }) => addrName)
    .join(''),
  needComplete: !isComplete(address),
});

export function ownAddress({ mall, me }: Pick<Asked, 'mall' | 'me'>, id: unknown): Address {
  const address = addresses(mall)
    .of(me.customerId)
    .find(({ deliveryAddressId }) => deliveryAddressId === String(id));
  return address ?? refuse('K050010', '收货地址不存在');
}

type Sent = Partial<Record<keyof Address, unknown>>;
/** Reads and checks the fields of an address. All other fields sent are dropped. */
function checked(sent: Sent): Omit<Address, 'deliveryAddressId' | 'isDefaltAddress'> {
  const text = (value: unknown) => String(value ?? '').trim();
  const id = (value: unknown) => (value ? Number(value) : null);
  const number = (value: unknown) => (value ? Number(value) : undefined);
  const address = {
    consigneeName: text(sent.consigneeName),
    consigneeNumber: text(sent.consigneeNumber),
    provinceId: id(sent.provinceId),
    cityId: id(sent.cityId),
    areaId: id(sent.areaId),
    streetId: id(sent.streetId),
    deliveryAddress: text(sent.deliveryAddress),
    houseNum: text(sent.houseNum),
    latitude: number(sent.latitude),
    longitude: number(sent.longitude),
  };
  if (!address.consigneeName) refuse('K000009', '请填写收货人');
  if (!/^1\d{10}$/.test(address.consigneeNumber)) refuse('K000009', '请填写正确的手机号码');
  if (!address.deliveryAddress) refuse('K000009', '请填写详细地址');
  return address;
}

/** A customer has at most one default address. */
const withoutDefault = (list: Address[]) => list.map((address) => ({ ...address, isDefaltAddress: 0 }));

function add({ mall, me, body }: Asked<Sent>) {
  const list = addresses(mall).of(me.customerId);
  if (list.length >= MOST) refuse('K000009', `最多可添加${MOST}条收货地址`);
  const isDefaltAddress = Number(!list.length || Number(body.isDefaltAddress) === 1);
  const added = { ...checked(body), deliveryAddressId: addresses(mall).nextId(), isDefaltAddress };
  addresses(mall).set(me.customerId, [added, ...(isDefaltAddress ? withoutDefault(list) : list)]);
  return record(added);
}

function edit(question: Asked<Sent>) {
  const { mall, me, body } = question;
  const before = ownAddress(question, body.deliveryAddressId);
  const after = { ...before, ...checked(body), isDefaltAddress: Number(Number(body.isDefaltAddress) === 1) };
  const list = addresses(mall).of(me.customerId);
  addresses(mall).set(
    me.customerId,
    (after.isDefaltAddress ? withoutDefault(list) : list).map((address) =>
      address.deliveryAddressId === before.deliveryAddressId ? after : address,
    ),
  );
  return record(after);
}

function makeDefault(question: Asked<object, 'deliveryAddressId'>): void {
  const { mall, me, params } = question;
  const chosen = ownAddress(question, params.deliveryAddressId);
  const list = addresses(mall).of(me.customerId);
  addresses(mall).set(
    me.customerId,
    withoutDefault(list).map((address) =>
      address.deliveryAddressId === chosen.deliveryAddressId ? { ...address, isDefaltAddress: 1 } : address,
    ),
  );
}

const below = (addrId: string | undefined): Region[] => regions().below.get(addrId ?? '0') ?? [];
const list = (platformAddressVOList: Region[]) => ({ platformAddressVOList });
const children = ({ params }: Visit<object, 'addrId'>) => list(below(params.addrId));

/** Places for the map search: a few in every district and street of a city. */
function places({ body }: Visit<{ city?: string; keywords?: string }>) {
  const { all, byId } = regions();
  const city = all.find(({ addrName, addrLevel }) => addrLevel === 1 && addrName === body.city) ?? byId.get('330100');
  const districts = below(city?.addrId);
  const candidates = districts.flatMap((district) =>
    [district, ...below(district.addrId)].flatMap(({ addrName }) =>
      ['社区服务中心', '商务大厦', '公园'].map((kind) => ({
        name: `${addrName.replace(/(街道|区|镇)$/, '')}${kind}`,
        pname: byId.get(city?.addrParentId ?? '')?.addrName ?? '',
        cityname: city?.addrName ?? '',
        adname: district.addrName,
        address: addrName,
      })),
    ),
  );
  const wanted = body.keywords?.trim() ?? '';
  const pois = candidates.filter((place) => Object.values(place).join('').includes(wanted)).slice(0, 20);
  const near = (centre: number, at: number) => (centre + at / 500).toFixed(6);
  return { pois: pois.map((place, at) => ({ ...place, location: `${near(30.25, at)},${near(120.15, at)}` })) };
}

export const addressBook: Area = {
  customers: {
    'GET /customer/addressList': ({ mall, me }) => addresses(mall).of(me.customerId).map(record),
    'GET /customer/addressinfo': ({ mall, me }) =>
      addresses(mall)
        .of(me.customerId)
        .filter(({ isDefaltAddress }) => isDefaltAddress === 1)
        .map(record)[0] ?? null,
    'GET /customer/address/:addressId': (question) => record(ownAddress(question, question.params.addressId)),
    'POST /customer/address': add,
    'PUT /customer/addressInfo': edit,
    'DELETE /customer/addressInfo/:addressId': (question) => {
      const gone = ownAddress(question, question.params.addressId).deliveryAddressId;
      const { mall, me } = question;
      const saved = addresses(mall).of(me.customerId);
      addresses(mall).set(
        me.customerId,
        saved.filter(({ deliveryAddressId }) => deliveryAddressId !== gone),
      );
    },
    'POST /customer/defaultAddress/:deliveryAddressId': makeDefault,
  },
  everybody: {
    'GET /platformaddress/province': () => list(below('0')),
    'GET /platformaddress/city/:addrId': children,
    'GET /platformaddress/district/:addrId': children,
    'GET /platformaddress/street/:addrId': children,
    'POST /platformaddress/listByIds': ({ body }: Visit<{ addrIdList?: unknown[] }>) =>
      list((body.addrIdList ?? []).flatMap((id) => regions().byId.get(String(id)) ?? [])),
    'POST /platformaddress/verifyAddress': ({ body }: Visit<Place>) => !isComplete(body),
    'GET /platformaddress/popular/list': () => list(hotCities.flatMap((id) => regions().byId.get(id) ?? [])),
    'GET /platformaddress/listLimitCity': () => list(regions().all.filter(({ addrLevel }) => addrLevel < 2)),
    'GET /platformaddress/initAddressJson': () => list(regions().all.filter(({ addrLevel }) => addrLevel < 3)),
    'POST /platformaddress/address': ({ body }: Visit<{ addrParentId?: string | number }>) => ({
      platformAddressVOGroup: byLetter(below(String(body.addrParentId ?? 0))),
    }),
    'POST /platformaddress/city/list/group': () => ({
      platformAddressVOGroup: byLetter(regions().all.filter(({ addrLevel }) => addrLevel === 1)),
    }),
    'POST /map/poiList': places,
    'GET /pickup/map/config-show': () => ({ mapStatus: true }),
  },
};
