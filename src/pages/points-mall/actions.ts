import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { PointsCouponVO } from '~/api/records/membership';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { isPayPwdValid } from '~/tykit/biz/money/payPassword';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { onceFunc } from '~/tykit/guards';
import { pointsMallMain, type SortType, type State } from './constant';

const { read, set } = pointsMallMain;

/** Loads all parts independently. A part that fails keeps its old content. */
export const load = (): Promise<unknown> =>
  Promise.all([loadBalance(), loadHot(), loadCategories(), loadRule()].map(pointsMallMain.init));

async function loadBalance(): Promise<Partial<State>> {
  if (!isLoginOrNotOpen()) return { pointsAvailable: undefined };
  const answer = await ask('GET /customer/customerCenter');
  return succeeded(answer) ? { pointsAvailable: answer.context.pointsAvailable ?? 0 } : {};
}
async function loadHot(): Promise<Partial<State>> {
  const answer = await ask('POST /pointsMall/hotExchange', { body: { pageSize: 10 } });
  const hotExchange = succeeded(answer) ? answer.context.pointsGoodsVOPage?.content : read().hotExchange;
  return { hotExchange: hotExchange ?? [] };
}
async function loadCategories(): Promise<Partial<State>> {
  const answer = await ask('GET /pointsMall/cateList');
  return succeeded(answer) ? { cateList: answer.context.pointsGoodsCateVOList ?? [] } : {};
}
async function loadRule(): Promise<Partial<State>> {
  const answer = await ask('GET /pointsConfig/queryWithDb');
  return succeeded(answer) ? { pointsRule: answer.context.remark ?? '' } : {};
}

export const changeLayer = (): void => set({ layerVisible: !read().layerVisible });

export const choosePointsCate = (cateId: Id | null): void => set({ cateId, pointsCouponListFlag: false });
export const chooseCoupons = (): void => set({ cateId: null, pointsCouponListFlag: true });

export const onChooseCanExchange = (): void =>
  checkNavigate(() => {
    // The server sorts this list itself.
    set({ canExchange: !read().canExchange, sortType: undefined });
    void pointsMallMain.init(loadBalance());
  });

/** Choosing the same order again reverses it. A double tap counts once. */
const sortBy = (type: SortType) =>
  onceFunc(() => {
    const { sortType } = read();
    const sort = sortType?.type === type && sortType.sort === 'asc' ? 'desc' : 'asc';
    set({ sortType: { type, sort }, canExchange: false });
  }, 500);
const sorters = { points: sortBy('points'), price: sortBy('price') } satisfies Record<SortType, () => void>;
export const setSort = (type: SortType): void => sorters[type]();

/** Opens the confirmation for a coupon, if the customer can use his pay password. */
export async function chooseCoupon(pointsCoupon: PointsCouponVO): Promise<void> {
  if (!isLoginOrNotOpen()) {
    const callBack = () => void chooseCoupon(pointsCoupon);
    return msg.emit('loginModal:toggleVisible', { callBack });
  }
  // If the customer has left meanwhile, `init` drops the result, so that nothing is open on his next visit.
  await pointsMallMain.init(isPayPwdValid('积分支付').then((isValid) => (isValid ? { pointsCoupon } : {})));
}
export const dropCoupon = (): void => set({ pointsCoupon: undefined, pwdModalVisible: false });

/** Exchanges points for the chosen coupon. `renew` updates the list. */
export async function exchangeCoupon(payPassword: string, renew: () => unknown): Promise<void> {
  const { pointsCouponId, couponId, points = 0 } = read().pointsCoupon ?? {};
  dropCoupon();
  if (pointsCouponId === undefined) return;
  await submitOnce({
    what: ['points coupon', pointsCouponId],
    send: () => ask('POST /pointsMall/fetchPointsCoupon/:pointsCouponId', { pointsCouponId, body: { payPassword } }),
    lookUp: () => ask('POST /points/trade/page', { body: { orderType: 'POINTS_ORDER', pageNum: 0, pageSize: 20 } }),
    find: ({ content }, isNew) =>
      known(content).some(
        ({ tradeCouponItem, tradeItems, tradeState }) =>
          // An order without goods is for a coupon, even if the list doesn't name it.
          (tradeCouponItem || !tradeItems.length) &&
          isNew(createdAt({ tradeState })) &&
          isSameId(known(tradeCouponItem?.couponInfoVO?.couponId), couponId),
      ),
    place: '积分订单',
    route: { routeName: 'PointsOrderList' },
    done: () => {
      tip(`兑换成功，消耗${points}积分`);
      void pointsMallMain.init(loadBalance());
      renew();
    },
  });
}
