import { ScrollView, View } from 'react-native';
import { ask } from '~/api/ask';
import type { NpOrderVO } from '~/api/records/history';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { GiftTag } from '~/tykit/biz/checkout/GoodsLines';
import { ConsigneeCard } from '~/tykit/biz/orders/ConsigneeCard';
import { Fact } from '~/tykit/biz/orders/Fact';
import { historyStatus, lineOf } from '~/tykit/biz/orders/history';
import { leadToOrders } from '~/tykit/biz/orders/leadToOrders';
import { SkuRow } from '~/tykit/biz/orders/SkuRow';
import { Price } from '~/tykit/biz/price/Price';
import { joinRegion } from '~/tykit/biz/region/joinRegion';
import { KitButton } from '~/tykit/buttons/KitButton';
import { cards } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { amountsOf } from './amounts';

/** An order from the mall's former system. It can only be viewed. */
export default function OrderDetailHistory({ route: { params } }: ScreenProps<'OrderDetailHistory'>) {
  return (
    <LoadedPage
      title="订单详情"
      load={() => ask('GET /nporder/:oId', { oId: params.oId ?? '' })}
      refused={leadToOrders}
    >
      {({ npOrderVO }) => <Order order={npOrderVO ?? {}} />}
    </LoadedPage>
  );
}

function Order({ order }: { order: Partial<NpOrderVO> }) {
  const { orderCode = '', payTime, shoppingAddrId, npOrderGoodsVOList: goods = [] } = order;
  const { text, color } = historyStatus(order);
  const region = [order.shippingProvince, order.shippingCity, order.shippingCounty, order.shippingAddress];
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: look.gap }}>
      <View style={cards.card}>
        <Fact label="订单状态" value={text} color={color} />
        <View style={cards.line}>
          <View style={{ flex: 1 }}>
            <Fact label="订单号" value={orderCode} />
          </View>
          <KitButton type="greyLine" size="small" onPress={() => copyText(orderCode)}>
            复制
          </KitButton>
        </View>
        <Fact label="下单时间" value={payTime ? formatDate(payTime) : ''} />
      </View>
      {shoppingAddrId && (
        <ConsigneeCard address={joinRegion(region)} name={order.shippingPerson} phone={order.shippingPhone} />
      )}
      <View style={cards.card}>
        <View style={{ marginHorizontal: -look.edge }}>
          {goods.map((line, at) => (
            <SkuRow
              key={at}
              item={lineOf(line)}
              isStill
              tag={line.isGift && <GiftTag />}
              price={
                <Price price={line.goodsInfoPrice} buyPoint={line.isGift || line.isPreferential ? 0 : line.buyPoint} />
              }
              count={`x${line.goodsInfoNum ?? 0}`}
            />
          ))}
        </View>
        {amountsOf(order).map(([label, value]) => (
          <Fact
            key={label}
            label={label}
            value={value}
            color={label === '应付金额' ? theme.getThemeColor() : undefined}
          />
        ))}
      </View>
    </ScrollView>
  );
}
