import { distributionSetting, distributorOf, makeDistributor } from './distributors';
import { skuOf } from './goods/catalogue';
import { detailOf } from './goods/detail';
import { known } from './goods/known';
import { skuRecord } from './goods/record';
import { type Area, type Asked, type Mall, refuse, type Visit } from './mall';
import { preparePurchase } from './trade/purchase';
import { wayOfBuying } from './trade/trades';

const PACKS: readonly string[] = [
  known.plain,
  known.pointsGoods,
  known.bulky,
  known.noStock,
  known.video,
  known.snapUp,
];

/** Customers who have paid for a gift pack become distributors. */
const AS_GIFT_PACK = wayOfBuying('gift pack', {
  paid: (mall, { customerId }) => void makeDistributor(mall, { customerId }),
});

/** Gift packs are only sold while the settings let customers become distributors by buying one. */
function packOf(mall: Mall, skuId: string) {
  const { openFlag, applyFlag, applyType } = distributionSetting(mall);
  const isSold = openFlag === 1 && applyFlag === 1 && applyType === 0 && PACKS.includes(skuId);
  return isSold ? skuOf(skuId) : refuse('K030013', '礼包商品已失效');
}

function buy({ mall, me, body }: Asked<{ goodsInfoId: string }>): void {
  const { goodsInfoId, price } = packOf(mall, body.goodsInfoId);
  if (distributorOf(mall, me)) refuse('K030014', '您已经是分销员，无需购买开店礼包');
  preparePurchase(mall, me, {
    items: [{ skuId: goodsInfoId, num: 1, price }],
    kind: { storeBagsFlag: true },
    way: AS_GIFT_PACK,
  });
}

const detail = (visit: Visit<object, 'skuId'>) => detailOf(visit, packOf(visit.mall, visit.params.skuId));

/** Gift packs, which make their buyers distributors. */
export const giftPacks: Area = {
  customers: {
    'GET /goods/new/sku/storeBag/:skuId': detail,
    'POST /optimization/trade/store-bags-buy': buy,
  },
  everybody: {
    'POST /distribute/storeBags': (visit) => {
      const { applyFlag, applyType, recruitImg, recruitBuyDesc } = distributionSetting(visit.mall);
      const goodsInfos = PACKS.map((skuId) => skuRecord(visit, skuOf(skuId)));
      return { applyFlag, applyType, recruitImg, recruitBuyDesc, goodsInfos };
    },
    'GET /distribute/verify/storeBags/sku/:skuId': ({ mall, params }) => void packOf(mall, params.skuId),
    'GET /goods/unLogin/new/sku/storeBag/:skuId': detail,
  },
};
