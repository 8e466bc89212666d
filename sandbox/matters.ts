import type { BodyOf } from '../api/records';
import type { DistributionGoodsMatterVO } from '../api/records/distribution';
import { catalogue, type Goods, skuOf } from './goods/catalogue';
import { faceOf } from './goods/find';
import { skuRecord } from './goods/record';
import { type Area, type Asked, held, pageOf, picture, refuse } from './mall';
import { writeTime } from './time';

const DAY = 86_400_000;

/** A text with pictures that the mall's operator has prepared for distributors to share. */
interface Matter extends Pick<DistributionGoodsMatterVO, 'id' | 'matterType' | 'matter' | 'recommend'> {
  /** The goods that it promotes. */
  goodsId?: string;
  daysOld: number;
}

const aboutGoods = (goods: Goods, at: number): Matter[] => {
  const pictures = [...goods.pictures, picture('🎁'), picture('✨')].join(',');
  const { name, subtitle, goodsId } = goods;
  return [
    {
      id: `m${goodsId}-1`,
      matterType: 0,
      goodsId,
      matter: pictures,
      recommend: `【今日推荐】${name}\n${subtitle}\n自己用过才敢推荐给大家，品质放心，送人自用都合适。\n点击小程序即可下单，支持员工福利积分抵扣，数量有限，先到先得！`,
      daysOld: 1 + at,
    },
    {
      id: `m${goodsId}-2`,
      matterType: 0,
      goodsId,
      matter: goods.pictures[0] ?? '',
      recommend: `回购率超高的${name}，库存不多啦～`,
      daysOld: 30 + at,
    },
  ];
};

const aboutTheMall: Matter[] = [
  ['🧧🎆🍊', '新年福利季来啦！全场好物低至五折，叠加员工积分更划算。\n扫码进商城，领新人礼包。'],
  ['☕🍰🍪', '办公室下午茶补给站：咖啡、蛋糕、饼干一站配齐，拼单更优惠。'],
  ['', '月末最后一波福利，商城全场包邮，想囤货的抓紧！'],
].map(([emojis = '', recommend], at) => {
  const images = [...emojis].map((emoji, place) => ({
    imgSrc: picture(emoji),
    ...(place === 0 && { linkSrc: picture('🔥') }),
  }));
  return {
    id: `p${at + 1}`,
    matterType: 1,
    matter: images.length ? JSON.stringify(images) : '',
    recommend,
    daysOld: 2 + at * 3,
  };
});

/** How often each text was shared, by its id. */
const shares = held(() => new Map<string, number>());

const MOST_GOODS = 12;

function matters({ goodsInfoId, matterType }: BodyOf<'POST /distribution/goods-matter/page'>): Matter[] {
  if (goodsInfoId) return aboutGoods(skuOf(goodsInfoId).goods, 0);
  if (matterType === 1) return aboutTheMall;
  return catalogue.goods
    .filter(({ traits }) => traits.commission && !traits.offShelf)
    .slice(0, MOST_GOODS)
    .flatMap(aboutGoods)
    .sort((a, b) => a.daysOld - b.daysOld);
}

function page({ mall, me, body }: Asked<BodyOf<'POST /distribution/goods-matter/page'>>) {
  const { content, ...rest } = pageOf(matters(body), body);
  return {
    distributionGoodsMatterPage: {
      ...rest,
      content: content.map(({ daysOld, goodsId, ...matter }) => {
        const goods = goodsId && catalogue.goods.find((one) => one.goodsId === goodsId);
        return {
          ...matter,
          // Older texts have been recommended more often.
          recommendNum: 3 * daysOld + (shares(mall).get(matter.id) ?? 0),
          updateTime: writeTime(mall.now() - daysOld * DAY),
          goodsInfo: goods ? skuRecord({ mall, me }, faceOf(mall, goods)) : null,
        };
      }),
    },
  };
}

function count({ mall, body }: Asked<{ id: string }>): void {
  if (!body.id) refuse('K000009', '素材不存在');
  shares(mall).set(body.id, (shares(mall).get(body.id) ?? 0) + 1);
}

/** Texts and pictures that distributors share with their friends. */
export const matterLibrary: Area = {
  customers: {
    'POST /distribution/goods-matter/page': page,
    'POST /distribution/goods-matter/page/new': page,
    'POST /distribution/goods-matter/matter-recommend-num': count,
  },
};
