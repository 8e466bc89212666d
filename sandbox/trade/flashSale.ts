import type { BodyOf } from '~/api/records';
import { giftCardsFor } from '../giftCards';
import { giveBack, giveToOthers, orderAside, orderedInRush, putAside, putAsideFor, rushOf } from '../goods/activities';
import { type Sku, skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { type Area, type Asked, refuse } from '../mall';
import { people } from '../people';
import { committed, order } from './commit';
import { preparePurchase, pricePurchase, purchaseOf, show } from './purchase';
import { wayOfBuying } from './trades';

const rushFor = ({ mall }: Pick<Asked, 'mall'>, id: unknown) => {
  const sku = skuOf(id);
  const rush = rushOf(mall, sku, 'flashSale') ?? rushOf(mall, sku, 'snapUp') ?? refuse('K080175', '活动已结束');
  return { sku, rush };
};

/** Flash sales include delivery. Snap-ups don't. */
const isSentFree = ({ goods }: Sku) => goods.traits.activity?.kind === 'flashSale';

/** Purchases of a rush. They have a checkout of their own. */
export const IN_A_RUSH = wayOfBuying('rush', {
  placed: (mall, me, [trade]) => trade && orderAside(mall, me, skuOf(trade.tradeItems[0]?.skuId), trade.id),
  calledOff: (mall, { id }) => giveBack(mall, id),
});

/** Reserves the pieces for the customer and prepares his purchase. */
function rushToBuy({ mall, me, body }: Asked<BodyOf<'POST /flashsale/rushToBuyFlashSaleGoods'>>) {
  const { sku, rush } = rushFor({ mall }, body.flashSaleGoodsId);
  const num = Number(body.flashSaleGoodsNum);
  const { count: reserved } = putAsideFor(mall, me, sku);
  if (!Number.isInteger(num) || num < rush.minNum) refuse('K080176', `${rush.minNum}件起购`);
  if (num + orderedInRush(mall, me, sku) > rush.maxNum) refuse('K080176', `每人限购${rush.maxNum}件`);
  if (num > rush.stock - rush.salesVolume + reserved) refuse('K080176', '已抢完');
  preparePurchase(mall, me, {
    items: [{ skuId: sku.goodsInfoId, num, price: rush.price }],
    way: IN_A_RUSH,
    isSentFree: isSentFree(sku),
    takesGiftCards: true,
  });
  putAside(mall, me, sku, num);
  show(mall, me, [{ skuId: sku.goodsInfoId }]);
  return { ...pricePurchase(mall, me, purchaseOf(mall, me)), giftCardNum: giftCardsFor(mall, me, [sku.goodsInfoId]) };
}

/** Flash sales and snap-ups, from the queue to the order. */
export const flashSale: Area = {
  everybody: {
    'GET /pay/gateway/isopen/APP': () => 1,
    'POST /flashsale/getFlashSaleInfo': ({ mall, body }) => {
      const { sku, rush } = rushFor({ mall }, body.flashSaleGoodsId);
      const { name, pictures } = sku.goods;
      return {
        price: rush.price,
        specText: sku.specText,
        postage: isSentFree(sku) ? 1 : 0,
        goods: { goodsImg: pictures[0] ?? null, goodsName: name },
        goodsInfo: { goodsInfoId: sku.goodsInfoId, goodsInfoName: name, pluginType: 0 },
      };
    },
  },
  customers: {
    'POST /flashsale/rushToBuyFlashSaleGoods': rushToBuy,
    'POST /flashsale/getFlashSaleGoodsQualifications': ({ mall, me, body }) => {
      const { sku } = rushFor({ mall }, body.flashSaleGoodsId);
      const { count, isHisTurn } = putAsideFor(mall, me, sku);
      if (!count) refuse('K080177', '抢购失败');
      return isHisTurn ? { flashSaleGoodsId: Number(sku.goodsInfoId) } : null;
    },
    'POST /flashsale/flashSaleGoodsCommit': ({ mall, me, body }) => {
      const purchase = purchaseOf(mall, me);
      const sku = skuOf(purchase.items[0]?.skuId);
      if (!putAsideFor(mall, me, sku).isHisTurn) refuse('K080177', '抢购资格已失效');
      return order(mall, me, purchase, body).map(committed);
    },
  },
  controls: {
    'win a flash sale': {
      title: '抢购成功（直接获得购买资格）',
      needs: ['skuId', 'num'],
      run: (mall, { account = '13812345678', skuId = known.flashSale, num = '2' }) => {
        const customer = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        putAside(mall, customer, skuOf(skuId), Number(num), 0);
        return { flashSaleGoodsId: Number(skuId), goodsInfoId: skuId, flashSaleNum: Number(num) };
      },
    },
    'lose a flash sale': {
      title: '抢购失败（其他买家抢光了商品）',
      needs: ['skuId'],
      run: (mall, { account = '13812345678', skuId = known.flashSale }) => {
        const customer = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        giveToOthers(mall, customer, skuOf(skuId));
      },
    },
  },
};
