import { fromJS, type MapOf } from 'immutable';
import type { NpOrderVO } from '~/api/records/history';
import { OrderWrapper } from '~/tykit/biz/orders/OrderWrapper';

/** The parts of the order's price, without those that are zero. */
export function amountsOf(order: Partial<NpOrderVO>): [label: string, value: string][] {
  const { orderPrice = 0, isBookingSaleGoods = false } = order;
  const part = OrderWrapper(fromJS(order) as unknown as MapOf<{ orderId: string }>);
  const rows: [label: string, value: string, isShown: boolean][] = [
    ['应付金额', `¥${orderPrice}`, !isBookingSaleGoods],
    ['商品金额', `¥${orderPrice}`, true],
    ['活动优惠', `-¥${part.marketingDiscountPrice()}`, part.marketingDiscountPrice() !== 0 && !isBookingSaleGoods],
    ['使用积分', `${part.buyPoints()}`, part.buyPoints() !== 0],
    ['积分抵扣', `-￥${part.pointsPrice()}`, part.buyPoints() === 0 && part.pointsPrice() !== 0],
    ['优惠券', `-¥${part.couponPrice()}`, part.couponPrice() !== 0],
    ['运费券', `-¥${part.freightCouponPrice()}`, part.freightCouponPrice() !== 0],
    ['礼品卡', `-¥${part.giftCardPrice()}`, part.giftCardPrice() > 0],
    ['福点抵扣', `-¥${part.cashCardPrice()}`, part.cashCardPrice() !== 0],
    ['订单改价', `¥${part.privilegePrice()}`, part.privilegePrice() > 0],
  ];
  return rows.flatMap(([label, value, isShown]) => (isShown ? [[label, value]] : []));
}
