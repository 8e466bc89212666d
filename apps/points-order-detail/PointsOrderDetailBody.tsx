import { fromJS, type MapOf } from 'immutable';
import { View } from 'react-native';
import type { PointsTradeVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { ElectronicCards } from '~/tykit/biz/orders/ElectronicCards';
import { Fact } from '~/tykit/biz/orders/Fact';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { OrderWrapper } from '~/tykit/biz/orders/OrderWrapper';
import { orderTypeOf } from '~/tykit/biz/orders/open';
import { StoreName } from '~/tykit/biz/orders/StoreName';
import { getTag } from '~/tykit/biz/orders/states';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { cards } from '~/tykit/cards';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';

/** The number of goods shown here. A separate screen lists all of them. */
const MOST = 4;
const NOT_SENT = '未发货';

/** The order's lines. For a pick-up order only the parts that are picked up. */
const linesOf = ({ pickupFlag, tradeVOList = [], tradeItems = [] }: PointsTradeVO) =>
  pickupFlag && tradeVOList.length
    ? tradeVOList.filter(({ id }) => !id.startsWith('P')).flatMap((part) => part.tradeItems)
    : tradeItems;

/** The exchanged goods, with their payment, delivery and remark. */
export function PointsOrderDetailBody({ order }: { order: PointsTradeVO }) {
  const { id: tId, supplier, tradeItems = [], gifts = [], orderTag, electronicCards, orderType } = order;
  const texts = OrderWrapper(fromJS(order) as unknown as MapOf<{ id: string }>);
  const deliveryState = texts.orderDeliveryState();
  const tag = getTag({ orderTag });
  const records = (
    <>
      <Fact
        label="付款记录"
        value={texts.orderPayState()}
        onPress={() => msg.emit('router: goToNext', { routeName: 'PayRecord', tId, orderType })}
      />
      <Fact
        label="发货记录"
        value={deliveryState}
        onPress={
          deliveryState === NOT_SENT
            ? undefined
            : () =>
                msg.emit('router: goToNext', {
                  routeName: 'ShipRecord',
                  tId,
                  type: 0,
                  orderType: orderTypeOf(order),
                  pointsGoodsId: texts.pointsGoodsId(),
                })
        }
      />
    </>
  );
  return (
    <>
      <View style={cards.card}>
        <View style={cards.line}>
          <StoreName supplier={supplier} />
          {tag && <KitLabel name={tag} />}
        </View>
        <Tap
          label="商品清单"
          onPress={() => msg.emit('router: goToNext', { routeName: 'PointsOrderDetailSkus', tId })}
          style={{ gap: look.gap }}
        >
          {[...tradeItems, ...gifts].slice(0, MOST).map((line, at) => (
            <ListedLine key={at} line={line} price={<PointsText points={line.points} />} count={`x${line.num ?? 0}`} />
          ))}
        </Tap>
        {orderTag?.electronicCouponFlag
          ? linesOf(order).map(({ skuName }, at) => <ElectronicCards key={at} name={skuName} cards={electronicCards} />)
          : records}
      </View>
      {orderTag?.electronicCouponFlag && <View style={cards.card}>{records}</View>}
      <View style={cards.card}>
        <Fact label="订单备注" value={order.buyerRemark || '无'} lines={5} />
        <Fact label="卖家备注" value={order.sellerRemark || '无'} lines={5} />
      </View>
      <View style={cards.card}>
        <Fact label="订单积分" value={String(order.tradePrice.points ?? 0)} color={theme.getThemeColor()} />
      </View>
    </>
  );
}
