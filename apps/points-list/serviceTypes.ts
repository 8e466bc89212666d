type Reference = 'order' | 'return';

/** The reasons for changes of the points, by the server's number, and the kind of document that belongs to each. */
const PointsServiceType: readonly (readonly [title: string, reference?: Reference])[] = [
  ['签到'],
  ['注册'],
  ['分享商城/商品'],
  ['分享注册'],
  ['分享购买'],
  ['评论商品'],
  ['晒单'],
  ['完善基本信息'],
  ['绑定微信'],
  ['添加收货地址'],
  ['关注店铺'],
  ['订单完成', 'order'],
  ['订单抵扣', 'order'],
  ['优惠券兑换', 'order'],
  ['积分兑换', 'order'],
  ['退单返还', 'return'],
  ['订单取消返还', 'order'],
  ['过期扣除'],
  ['会员导入增加积分'],
  ['权益发放'],
  ['用户注销'],
  ['赠送积分权益'],
  ['抽奖消耗'],
  ['抽奖奖励'],
  ['手动增加'],
  ['手动减少'],
  ['手动覆盖'],
];

/** The title of a movement, and the line below it with its order or return. */
export function describe(
  serviceType: number | string | undefined,
  content?: { orderNo?: string; returnOrderNo?: string },
) {
  const [title, reference] = PointsServiceType[Number(serviceType)] ?? ['积分变动'];
  const references = {
    order: `订单编号:${content?.orderNo ?? ''}`,
    return: `退单编号:${content?.returnOrderNo ?? ''}`,
  };
  return { title, reference: reference && references[reference] };
}
