import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { ElectronicCards } from '~/tykit/biz/orders/ElectronicCards';
import { StoreName } from '~/tykit/biz/orders/StoreName';
import { getTag } from '~/tykit/biz/orders/states';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { getDataSource } from '../lines';
import type { OrderDetailStore } from '../store';
import { GoodsLine } from './GoodsLine';

/** The store with the goods that were bought there. */
export const OrderGoodsSection = Relax<OrderDetailStore>()(
  ['detail', 'changeShowCustomerPanel'],
  ({ relaxProps: { detail: order, changeShowCustomerPanel } }) => {
    if (!order) return null;
    const { supplier, orderTag, electronicCards } = order;
    const { lines, sent } = getDataSource(order);
    const tag = getTag(order);
    const bought = lines.filter(({ isGift, isPreferential }) => !isGift && !isPreferential);
    const added = lines.filter((line) => !bought.includes(line));
    return (
      <View style={[cards.card, { gap: look.edge }]}>
        <View style={cards.line}>
          <StoreName supplier={supplier} />
          {tag && <KitLabel name={tag} />}
          <Tap label="联系客服" reach={10} onPress={() => changeShowCustomerPanel(true)} style={cards.line}>
            <Icon name="service" size={16} color={theme.getThemeColor()} />
            <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>客服</Text>
          </Tap>
        </View>
        {bought.map((line, at) => (
          <GoodsLine key={at} order={order} line={line} />
        ))}
        {orderTag?.electronicCouponFlag &&
          bought.map(({ skuName }, at) => <ElectronicCards key={at} name={skuName} cards={electronicCards} />)}
        {added.map((line, at) => (
          <GoodsLine key={at} order={order} line={line} />
        ))}
        {sent.length > 0 && <Text style={cards.soft}>以下商品不支持自提</Text>}
        {sent.map((line, at) => (
          <GoodsLine key={at} order={order} line={line} isSent />
        ))}
      </View>
    );
  },
);
