import { View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { formatDate } from '~/core/util/date';
import { Attached } from '~/tykit/biz/orders/Attached';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { Fact } from '~/tykit/biz/orders/Fact';
import { Papers } from '~/tykit/biz/orders/Papers';
import { cards } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { OrderDetailStore } from '../store';

/** The order's number, with links to its payment, deliveries, invoice, remark and pictures. */
export const Facts = Relax<OrderDetailStore>()(
  ['detail', 'communityOrder', 'changeAnnexMask'],
  ({ relaxProps: { detail, communityOrder, changeAnnexMask } }) => {
    if (!detail) return null;
    const { id, buyerRemark } = detail;
    const placedAt = createdAt(detail);
    return (
      <View style={cards.card}>
        <View style={cards.line}>
          <Text style={cards.soft}>订单编号</Text>
          <Text numberOfLines={1} style={cards.value}>
            {id}
          </Text>
          <Tap label="复制订单编号" reach={12} onPress={() => void copyText(id)}>
            <Icon name="copy" size={14} color={look.soft} />
          </Tap>
        </View>
        {placedAt && <Fact label="下单时间" value={formatDate(placedAt)} />}
        <Fact
          label="商品清单"
          value={`共${detail.tradeItems.length}种`}
          onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetailSkus', tId: id })}
        />
        {/* Community leaders hand out the goods, but don't see how they were paid. */}
        {!communityOrder && <Papers order={detail} />}
        {Boolean(buyerRemark) && <Fact label="订单备注" value={buyerRemark ?? ''} lines={5} />}
        <Attached order={detail} onPress={changeAnnexMask} />
      </View>
    );
  },
);
