import type { BodyOf } from '../api/records';
import type { PageRequest } from '../api/records/common';
import { appointmentOf, presentRush, rushIn, rushTimes, takeByOthers } from './goods/activities';
import { catalogue, type Goods, skuOf } from './goods/catalogue';
import { lineage } from './goods/find';
import { skuRecord } from './goods/record';
import { appoint, appointedBy } from './goods/sales';
import { type Area, type Mall, pageOf, type Visit } from './mall';
import { writeTime } from './time';

type Kind = 'flashSale' | 'snapUp';

const soldIn = (kind: Kind): Goods[] => catalogue.goods.filter(({ traits }) => traits.activity?.kind === kind);
const departmentOf = ({ category }: Goods) => lineage(category)[0] ?? category;

/** A page of the goods of a rush. Each goods record stands for its first SKU. */
function listed({ mall, me }: Visit<never>, kind: Kind, number: number, paging: PageRequest, cateId?: unknown) {
  const wanted = soldIn(kind).filter((goods) => !cateId || String(departmentOf(goods).cateId) === String(cateId));
  const page = pageOf(wanted, paging);
  return {
    flashSaleGoodsVOPage: {
      ...page,
      content: page.content.flatMap(({ skus: [sku], pictures }) => {
        const rush = sku && rushIn(mall, sku, kind, number, me);
        return rush
          ? {
              ...rush,
              specText: sku.specText,
              goodsInfo: skuRecord({ mall, me }, sku),
              goods: { goodsImg: pictures[0] },
            }
          : [];
      }),
    },
  };
}

/** The previous rush and the following ones, with their times of day. */
function scenes(mall: Mall) {
  const present = presentRush(mall);
  return Array.from({ length: 5 }, (_, at) => present - 1 + at)
    .filter((number) => number >= 0)
    .map((number) => {
      const { start, end } = rushTimes(mall, number);
      const [activityDate = '', time = ''] = writeTime(start).split(' ');
      const status = end <= mall.now() ? '已结束' : start <= mall.now() ? '抢购中' : '即将开始';
      return { number, activityDate, activityTime: time.slice(0, 5), status };
    });
}

function sceneGoods(visit: Visit<BodyOf<'POST /flashsale/goodsList'>>) {
  const { activityDate, activityTime, cateId, ...paging } = visit.body;
  const scene = scenes(visit.mall).find(
    (one) => one.activityDate === activityDate && one.activityTime === activityTime,
  );
  return scene
    ? listed(visit as never, 'flashSale', scene.number, paging, cateId)
    : { flashSaleGoodsVOPage: pageOf([], {}) };
}

/** Goods of the running snap-up, or of the next one. */
function snapUps(visit: Visit<BodyOf<'POST /flashsale/promotion/goodsList'>>) {
  const { promotionStatus, ...paging } = visit.body;
  const present = presentRush(visit.mall);
  const isRunning = rushTimes(visit.mall, present).start <= visit.mall.now();
  if (!promotionStatus && !isRunning) return { flashSaleGoodsVOPage: pageOf([], {}) };
  return listed(visit as never, 'snapUp', promotionStatus && isRunning ? present + 1 : present, paging);
}

/** The lists of flash sales, snap-ups and appointment sales. Buying in a rush is in `trade/flashSale.ts`. */
export const rushChannel: Area = {
  everybody: {
    'GET /flashsale/cateList': () => ({
      flashSaleCateVOList: [...new Set(soldIn('flashSale').map(departmentOf))].map(({ cateId, cateName }) => ({
        cateId,
        cateName,
      })),
    }),
    'GET /flashsale/get-setting': () => ({}),
    'GET /flashsale/get-promotion-setting': () => ({}),
    'GET /flashsale/sceneList': ({ mall }) => {
      const all = scenes(mall);
      const recent = all.find(({ number }) => number === presentRush(mall));
      return {
        flashSaleActivityVOList: all.map(({ number, ...scene }) => scene),
        recentDate: recent?.activityDate,
        recentTime: recent?.activityTime,
      };
    },
    'POST /flashsale/goodsList': sceneGoods,
    'POST /flashsale/promotion/goodsList': snapUps,
  },
  customers: {
    'POST /appointmentsale/appointmentSalePage': ({ mall, me, body }) => {
      const page = pageOf(appointedBy(mall, me), body);
      const content = page.content.map((sale) => ({
        id: Number(sale.appointmentSaleGood.goodsInfoId),
        goodsInfo: skuRecord({ mall, me }, skuOf(sale.appointmentSaleGood.goodsInfoId)),
        appointmentSaleInfo: sale,
      }));
      return { appointmentRecordPage: { ...page, content } };
    },
  },
  /** Other customers have bought some pieces, and the customer has appointments. */
  liveIn(mall, me) {
    for (const [at, { skus }] of [...soldIn('flashSale'), ...soldIn('snapUp')].entries())
      if (skus[0]) takeByOthers(mall, skus[0], at % 9 === 8 ? 50 : 4 + ((at * 17) % 41));
    for (const { skus } of catalogue.goods
      .filter(({ traits }) => traits.activity?.kind === 'appointment')
      .slice(0, 2)) {
      const [sku] = skus;
      const sale = sku && appointmentOf(mall, sku);
      if (sale && writeTime(mall.now()) <= sale.appointmentEndTime) appoint(mall, me, sku.goodsInfoId);
    }
  },
};
