import { View } from 'react-native';
import type { NpOrderVO } from '~/api/records/history';
import { msg } from '~/core/msg';
import { historyStatus, lineOf } from '~/tykit/biz/orders/history';
import { ListedLine, linePicture } from '~/tykit/biz/orders/ListedLine';
import { Price } from '~/tykit/biz/price/Price';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The list shows this many goods, and the number of further ones. */
const MOST = 4;

interface HistoryOrderProps {
  order: NpOrderVO;
  /** 0: the goods as pictures side by side; otherwise in rows. */
  orderListType: number;
}

export function HistoryOrder({ order, orderListType }: HistoryOrderProps) {
  const { orderId, orderPrice, npOrderGoodsVOList: goods = [] } = order;
  const { text, color } = historyStatus(order);
  const shownGoods = goods.slice(0, MOST);
  const isCompact = orderListType === 0;
  const open = () => msg.emit('router: goToNext', { routeName: 'OrderDetailHistory', oId: orderId });
  return (
    <View style={cards.card}>
      <Text style={{ alignSelf: 'flex-end', color }}>{text}</Text>
      {isCompact ? (
        <Tap label={`订单 ${text}`} id={`order-${orderId}`} onPress={open} style={cards.line}>
          {shownGoods.map(({ pic }, at) => (
            <TYImage key={at} src={pic} resizeMode="contain" style={[linePicture, { width: 60, height: 60 }]} />
          ))}
          <Text style={[cards.soft, { marginLeft: 'auto' }]}>共{goods.length}种</Text>
          <Icon name="next" size={12} color={look.soft} />
        </Tap>
      ) : (
        <View style={{ gap: look.gap }}>
          {shownGoods.map((line, at) => (
            <ListedLine
              key={at}
              line={lineOf(line)}
              price={<Price price={line.goodsInfoPrice} buyPoint={line.buyPoint} />}
              count={`x${line.goodsInfoNum ?? 0}`}
              opensGoods
              onPress={open}
            />
          ))}
        </View>
      )}
      <View style={[cards.line, { justifyContent: 'flex-end' }]}>
        <Text style={{ fontSize: 12 }}>合计</Text>
        <Price price={orderPrice} />
      </View>
    </View>
  );
}
