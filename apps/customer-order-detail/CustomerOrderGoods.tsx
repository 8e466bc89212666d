import { View } from 'react-native';
import type { PromotedTradeVO } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { ElectronicCards } from '~/tykit/biz/orders/ElectronicCards';
import { Fact } from '~/tykit/biz/orders/Fact';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { StoreName } from '~/tykit/biz/orders/StoreName';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { Price } from '~/tykit/biz/price/Price';
import { cards } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** The goods of an order, their price, and the distributor's commission. */
export function CustomerOrderGoods({ order, showCommission }: { order: PromotedTradeVO; showCommission: boolean }) {
  const { id, supplier, tradeItems, gifts = [], tradePrice, electronicCards, commission = 0 } = order;
  return (
    <View style={[cards.card, { gap: look.edge }]}>
      <StoreName supplier={supplier} />
      {tradeItems.map((line, at) => (
        <ListedLine
          key={at}
          line={line}
          opensGoods
          price={<Text>¥{addZero(line.price)}</Text>}
          count={`x${line.num ?? 0}`}
        />
      ))}
      {gifts.length > 0 && <GiftList gifts={gifts} gotoDetail={1} />}
      <ElectronicCards name={tradeItems[0]?.skuName ?? ''} cards={electronicCards} />
      <Fact
        label="商品清单"
        value={`共${tradeItems.length + gifts.length}种`}
        onPress={() => msg.emit('router: goToNext', { routeName: 'CustomerOrderDetailSkus', tId: id })}
      />
      <View style={[cards.line, { justifyContent: 'flex-end' }]}>
        {showCommission && commission > 0 && (
          <Text style={[cards.soft, { flex: 1 }]}>
            预计可赚 <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>￥{addZero(commission)}</Text>
          </Text>
        )}
        <Text style={{ fontSize: 12 }}>合计</Text>
        <Price price={addZero(tradePrice.totalPrice)} />
      </View>
    </View>
  );
}
