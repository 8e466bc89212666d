import type { BodyOf } from '../api/records';
import type { WishListVO, WishRequest } from '../api/records/help';
import { skuOf } from './goods/catalogue';
import { faceOf } from './goods/find';
import { known } from './goods/known';
import { skuRecord } from './goods/record';
import { type Area, type Asked, held, type Mall, pageOf, picture, refuse } from './mall';
import { notify } from './messages';
import { writeTime } from './time';

type Wish = Omit<WishListVO, 'id' | 'status' | 'expectPrice'> & {
  id: string;
  customerId: string;
  status: number;
  expectPrice: number | null;
};

const book = held(() => ({ wishes: [] as Wish[], filed: 0 }));

const SUBMITTED = 0;
const WORKED_ON = 1;
const ACHIEVED = 2;
const VOIDED = 3;
const REJECTED = 4;
/** Only used as a filter: voided or rejected. */
const NOT_ACHIEVED = 5;

const ownWish = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, wanted: unknown): Wish =>
  book(mall).wishes.find(({ id, customerId }) => id === String(wanted) && customerId === me.customerId) ??
  refuse('K000009', '心愿单不存在');

function contentOf({
  wishGoodsName,
  wishGoodsUrl,
  ...body
}: WishRequest): Omit<WishRequest, 'id'> & { imageList: string[] } {
  if (!wishGoodsName?.trim() || !wishGoodsUrl?.includes('https://')) refuse('K000009', '请填写商品名称和链接');
  const { id: _, ...content } = body;
  return { ...content, wishGoodsName, wishGoodsUrl, imageList: [...(body.imageList ?? [])] };
}

function file({ mall, me, body }: Pick<Asked<WishRequest>, 'mall' | 'me' | 'body'>): Wish {
  const all = book(mall);
  all.filed += 1;
  const wish: Wish = {
    ...contentOf(body),
    id: String(all.filed),
    wishIdNo: `XY${writeTime(mall.now()).slice(0, 10).replaceAll('-', '')}${String(all.filed).padStart(4, '0')}`,
    customerId: me.customerId,
    status: SUBMITTED,
    createTime: writeTime(mall.now()),
  };
  all.wishes.unshift(wish);
  return wish;
}

function page({ mall, me, body }: Asked<BodyOf<'POST /wishlist/page'>>) {
  const { status, wishGoodsName: words = '' } = body;
  const fits = (wish: Wish) =>
    status === undefined ||
    (status === NOT_ACHIEVED ? [VOIDED, REJECTED].includes(wish.status) : wish.status === status);
  const mine = book(mall).wishes.filter(
    (wish) => wish.customerId === me.customerId && fits(wish) && wish.wishGoodsName?.includes(words),
  );
  return { wishListVOPage: pageOf(mine, body) };
}

const decide = (mall: Mall, id: string | undefined, news: string, change: Partial<Wish>): void => {
  const wish = book(mall).wishes.find((one) => (id ? one.id === id : [SUBMITTED, WORKED_ON].includes(one.status)));
  if (!wish) return refuse('K000009', '没有待处理的心愿单');
  Object.assign(wish, change);
  const content = wish.wishGoodsName ?? '';
  notify(mall, wish.customerId, 'orderProgressRate', {
    title: news,
    content,
    routeParam: { type: 12, router: 'WishList' },
  });
};

/** Buyers' wishes for goods that the mall lacks, and how they are handled. */
export const wishes: Area = {
  customers: {
    'POST /wishlist/page': page,
    'GET /wishlist/:id': ({ mall, me, params }) => {
      const wish = ownWish({ mall, me }, params.id);
      const sku = wish.goodsInfoId && skuRecord({ mall, me }, faceOf(mall, skuOf(wish.goodsInfoId).goods));
      return { wishListVO: wish, goodsInfoVO: sku || null };
    },
    'DELETE /wishlist/:id': ({ mall, me, params }) => {
      const wish = ownWish({ mall, me }, params.id);
      if (wish.status !== SUBMITTED) refuse('K000009', '心愿单已受理，不能删除');
      const { wishes: all } = book(mall);
      all.splice(all.indexOf(wish), 1);
    },
    'POST /wishlist/add': (question) => void file(question),
    'PUT /wishlist/modify': ({ mall, me, body }) => {
      const wish = ownWish({ mall, me }, body.id);
      if (![SUBMITTED, REJECTED].includes(wish.status)) refuse('K000009', '心愿单已受理，不能修改');
      // A changed wish is reviewed again.
      Object.assign(wish, contentOf(body), { status: SUBMITTED, rejectReason: undefined });
    },
  },
  controls: {
    'work on a wish': {
      title: '平台受理心愿单（不填为最新一条）',
      needs: ['id'],
      run: (mall, { id }) => decide(mall, id, '心愿单已受理', { status: WORKED_ON }),
    },
    'achieve a wish': {
      title: '心愿单的商品已上架',
      needs: ['id', 'skuId'],
      run: (mall, { id, skuId = known.plain }) =>
        decide(mall, id, '您的心愿已达成', { status: ACHIEVED, goodsInfoId: skuOf(skuId).goodsInfoId }),
    },
    'void a wish': {
      title: '作废心愿单',
      needs: ['id', 'reason'],
      run: (mall, { id, reason = '该商品已停产' }) =>
        decide(mall, id, '心愿单已作废', { status: VOIDED, cancelReason: reason }),
    },
    'reject a wish': {
      title: '驳回心愿单',
      needs: ['id', 'reason'],
      run: (mall, { id, reason = '商品链接无法打开' }) =>
        decide(mall, id, '心愿单被驳回', { status: REJECTED, rejectReason: reason }),
    },
  },
  liveIn(mall, me) {
    const names = ['无线降噪耳机', '人体工学椅', '高山云雾绿茶', '复古胶片相机', '便携咖啡机'];
    const [, working, achieved, voided, rejected] = names.map((wishGoodsName, at) =>
      file({
        mall,
        me,
        body: {
          wishGoodsName,
          wishGoodsUrl: `https://item.example.com/${100_200 + at}.html`,
          expectPrice: [899, 1_280, null, 560, 399][at] ?? null,
          wishGoodsBrand: '',
          platformType: at % 2,
          imageList: at === 1 ? [] : [picture(['🎧', '🪑', '🍵', '📷', '☕'][at] ?? '🎁')],
          wishGoodsDetail: at ? '' : '希望有黑色款',
        },
      }),
    );
    decide(mall, working?.id, '心愿单已受理', { status: WORKED_ON });
    decide(mall, achieved?.id, '您的心愿已达成', { status: ACHIEVED, goodsInfoId: known.plain });
    decide(mall, voided?.id, '心愿单已作废', { status: VOIDED, cancelReason: '该商品已停产' });
    decide(mall, rejected?.id, '心愿单被驳回', { status: REJECTED, rejectReason: '商品链接无法打开' });
  },
};
