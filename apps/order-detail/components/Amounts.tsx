import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { addZero } from '~/core/util/format';
import { isIn } from '~/tykit/biz/orders/buttons';
import { Price } from '~/tykit/biz/price/Price';
import { cards } from '~/tykit/cards';
import { Text } from '~/tykit/Text';
import type { DetailOrder } from '../lines';
import { tailTotalQL } from '../state';
import type { OrderDetailStore } from '../store';

type Line = readonly [label: string, amount: number | undefined, sign?: '-'];

/** The points that the goods cost in addition to their price. */
const pointsFor = ({ tradeItems }: DetailOrder): number =>
  tradeItems.reduce((all, { buyPoint = 0, num }) => all + buyPoint * num, 0);

/** The parts of the order's price. */
export const Amounts = Relax<OrderDetailStore>()(
  ['detail', 'pointConfig', 'isTailDue', { tailTotal: tailTotalQL }],
  ({ relaxProps: { detail, pointConfig, isTailDue, tailTotal } }) => {
    if (!detail) return null;
    const price = detail.tradePrice;
    const hasPoints = pointConfig.status === 1;
    const lines: Line[] = [
      ['商品金额', price.goodsPrice ?? 0],
      ['活动优惠', price.discountsPrice, '-'],
      ['优惠券', price.couponPrice, '-'],
      ['积分抵扣', hasPoints ? price.pointsPrice : 0, '-'],
      ['福点抵扣', price.fudianCardPrice, '-'],
      ['礼品卡', price.giftCardPrice, '-'],
      [isIn(detail, 'WAIT_PAY_EARNEST NOT_PAID') ? '应付定金' : '已付定金', price.earnestPrice],
      ['定金可抵', price.swellPrice, '-'],
    ];
    const shown = lines.filter(([label, amount]) => label === '商品金额' || Number(amount ?? 0) !== 0);
    const points = pointsFor(detail);
    return (
      <View style={cards.card}>
        {[...shown, ['配送费用', price.deliveryPrice ?? 0] satisfies Line].map(([label, amount, sign = '']) => (
          <View key={label} style={cards.line}>
            <Text style={cards.soft}>{label}</Text>
            <Text style={cards.value}>{`${sign}¥${addZero(amount)}`}</Text>
          </View>
        ))}
        {points > 0 && (
          <View style={cards.line}>
            <Text style={cards.soft}>使用积分</Text>
            <Text style={cards.value}>{points}</Text>
          </View>
        )}
        <View style={[cards.line, { justifyContent: 'flex-end' }]}>
          <Text>{isTailDue ? '应付尾款' : '合计'}</Text>
          <Price price={isTailDue ? tailTotal : price.totalPrice} bigPriceStyle={{ fontSize: 20 }} />
        </View>
      </View>
    );
  },
);
