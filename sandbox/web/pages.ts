import type { GoodsInfoVO } from '~/api/records/goods';
import { catalogue, findSku } from '../goods/catalogue';
import { categoryPicture, faceOf, findGoods } from '../goods/find';
import { skuRecord } from '../goods/record';
import { regions } from '../goods/regions';
import type { Mall } from '../mall';
import { people } from '../people';
import { leadsTo, page, safe, says } from './page';
import { partnerPage } from './partnerPages';
import { servicePage } from './servicePages';
import { wheel } from './wheel';

function goodsCard({ goodsInfoId: skuId, goodsInfoName, goodsInfoImg, salePrice }: GoodsInfoVO): string {
  const cart = says({ type: 'cartNum', content: { goodsId: skuId, num: 1, businessModel: 'duv' } });
  return `<div class="card goods"><div ${leadsTo('GoodsDetail', { skuId })}><img src="${safe(goodsInfoImg)}" alt="">
<div class="name">${safe(goodsInfoName)}</div></div><button ${cart}>加购</button><span class="price">¥${safe(salePrice)}</span></div>`;
}

const entry = (name: string, image: unknown, action: string): string =>
  `<div ${action}><img src="${safe(image)}" alt="">${safe(name)}</div>`;

/** Links to first-level categories. */
const categories = catalogue.categories.slice(0, 4).map((category) => {
  const { cateId, cateName } = category;
  return entry(cateName, categoryPicture(category), leadsTo('GoodsList', { cateId, cateName }));
});

/** Links to screens that only web pages open. */
const doors = [
  ['影票活动', '1f3ac', 'MyMovieList'],
  ['蛋糕叔叔', '1f382', 'DgssHome', { type: 1 }],
  ['品诺蛋糕', '1f370', 'PinNuoDangao'],
  ['小程序', '1f9e9', 'FinclipList'],
  ['客服消息', '1f4e8', 'QiYuMessageList'],
] as const;
const partners = doors.map(([name, drawing, routeName, params]) =>
  entry(name, `/pictures/${drawing}.webp`, leadsTo(routeName, params)),
);

/** A page of blocks, like those that operators build. */
function blocks(mall: Mall, title: string, query: URLSearchParams, storeId?: string, more = ''): string {
  const me = people(mall).bearer(query.get('token') ?? '');
  const viewer = { mall, me };
  const greeting = me ? `${me.name}，欢迎回来` : '登录后享受员工专属价';
  const goods = findGoods(viewer, { storeId, stockFlag: 1 }).slice(0, 8);
  return page(
    title,
    `<div class="card banner" ${me ? leadsTo('UserCenter') : says({ type: 'openLoginModal', content: { visible: true } })}>
<div><b>${safe(title)}</b>${safe(greeting)}</div><img src="/pictures/1f381.webp" alt=""></div>
<div class="card row">${categories.join('')}${entry('客服', '/pictures/1f4ac.webp', leadsTo('OnlineService'))}</div>${more}
<div class="grid">${goods.map((item) => goodsCard(skuRecord(viewer, faceOf(mall, item)))).join('')}</div>`,
  );
}

/** Places that the buyer can pick for an address. */
const places = () =>
  ['330106002', '330106003', '330102001', '310101002', '110101001'].flatMap((towncode, at) => {
    const [province, city, district, street] = [2, 4, 6, 9].map((digits) => {
      return regions().byId.get(towncode.slice(0, digits).padEnd(6, '0'));
    });
    if (!street) return [];
    const place = {
      ...{ pname: province?.addrName, cityname: city?.addrName, adname: district?.addrName, address: street.addrName },
      ...{ name: '社区服务中心', adcode: district?.addrId, pcode: province?.addrId, towncode },
      location: { lat: 30.25 + at / 100, lng: 120.15 + at / 100 },
    };
    return `<div class="card" ${says({ type: 'map-search', content: place })}><b>${place.name}</b><br>${place.pname}${place.cityname}${place.adname}${place.address}</div>`;
  });

/** A map of pick-up points. The chosen one is red. */
function pickupMap(query: URLSearchParams): string {
  const points: { id: number; name: string; longitude: number; latitude: number }[] = JSON.parse(
    (query.get('deliveryList') || '[]').replace(/%u([\dA-F]{4})/g, (_, code: string) =>
      String.fromCharCode(Number.parseInt(code, 16)),
    ),
  );
  if (!points.length) return page('地图选址', places().join(''));
  const spread = (values: number[]) => {
    const [low, high] = [Math.min(...values), Math.max(...values)];
    return (value: number) => 15 + (70 * (value - low)) / (high - low || 1);
  };
  const x = spread(points.map(({ longitude }) => longitude));
  const y = spread(points.map(({ latitude }) => latitude));
  const marks = points.map(({ id, name, longitude, latitude }) => {
    const colour = String(id) === query.get('deliveryId') ? '#E0331F' : '#3D7EFF';
    return `<div style="position:absolute;left:${x(longitude)}%;bottom:${y(latitude)}%;transform:translateX(-50%);text-align:center;font-size:12px;color:${colour}">●<br>${safe(name)}</div>`;
  });
  return page(
    '自提点地图',
    `<div style="position:relative;height:290px;background:#E8F0E4;border-radius:8px">${marks.join('')}</div>`,
  );
}

/** The carrier's map page, with the parcel's progress. */
function parcelMap(query: URLSearchParams): string {
  const share = Math.min(1, Number(query.get('come')) / Number(query.get('of')) || 0);
  const place = (at: number) => `left:${8 + 78 * at}%;bottom:${20 + 45 * at}%`;
  const mark = (at: number, drawing: string) =>
    `<img src="/pictures/${drawing}.webp" alt="" style="position:absolute;${place(at)};width:32px">`;
  return page(
    '快递轨迹',
    `<div id="m_common_header" class="card">顺丰速运</div>
<div style="position:relative;height:220px;background:#E8F0E4;border-radius:8px">${mark(0, '1f3ec')}${mark(1, '1f3e0')}${mark(share * 0.8 + 0.1, '1f69a')}</div>`,
  );
}

/** Goods on the mall's mobile web site. The links and codes that buyers share lead here. */
function sharedGoods(mall: Mall, skuId: string): string | undefined {
  const sku = findSku(skuId);
  if (!sku) return undefined;
  const { goodsInfoName, goodsInfoImg, salePrice } = skuRecord({ mall }, sku);
  const content = `<img src="${safe(goodsInfoImg)}" alt=""><p>${safe(goodsInfoName)}</p><span class="price">¥${safe(salePrice)}</span>`;
  return page(goodsInfoName ?? '', `<div class="card goods" style="max-width:390px;margin:auto">${content}</div>`);
}

/** The web page at an address; undefined if there is none. */
export function webPage(mall: Mall, address: string): string | undefined {
  const { pathname, searchParams } = new URL(address, 'http://pages');
  if (pathname.endsWith('/loader.html')) return page('加载中', '<div class="card">正在进入…</div>');
  if (pathname.endsWith('/index.html')) return blocks(mall, '福利商城', searchParams);
  if (pathname === '/map-self-delivery') return pickupMap(searchParams);
  if (pathname === '/parcel-map') return parcelMap(searchParams);
  if (pathname === '/prize-draw') return wheel(searchParams);
  const [, skuId] = /^\/goods-detail\/(\d+)$/.exec(pathname) ?? [];
  if (skuId) return sharedGoods(mall, skuId);
  const other = servicePage(mall, pathname, searchParams) ?? partnerPage(mall, pathname, searchParams);
  if (other) return other;
  const [, type, code, storeId] = /^\/(index|topic|activity|article|page)\/([\w-]+)(?:\/(\d+))?$/.exec(pathname) ?? [];
  if (!type || !code) return undefined;
  const more = type === 'index' ? '' : `<div class="card row">${partners.join('')}</div>`;
  return blocks(mall, type === 'article' ? '好物文章' : '主题活动', searchParams, storeId, more);
}
