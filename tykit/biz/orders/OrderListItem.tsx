import { ScrollView, StyleSheet, View } from 'react-native';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Price } from '../price/Price';
import { _caculateButton, hasCalendar, isFillBtn, type ListRules, type Operation, offersReturn } from './buttons';
import { FetchedBy } from './FetchedBy';
import { ListedLine, linePicture } from './ListedLine';
import { NextDeliveryLine } from './NextDeliveryLine';
import { OperationButton } from './OperationButton';
import { listedPrice, priceText } from './OrderSkuList';
import { StoreName } from './StoreName';
import { getDeliveryCycleNum, getStatusDesc, getTag } from './states';

/** The buttons that don't fit into the row, and the position of the touch that opened them. */
export interface MoreButtons {
  order: TradeVO;
  texts: Operation[];
  /** All buttons that the order offers. They decide which one is filled. */
  available: readonly Operation[];
  pageX: number;
  pageY: number;
}

export interface OrderListItemProps {
  order: TradeVO;
  /** 0: only pictures of the goods; otherwise the goods one below the other. */
  orderListType: number;
  rules: ListRules;
  onOperation: (text: Operation, order: TradeVO) => unknown;
  /** Opens the further buttons. Without it all buttons are in the row. */
  onMore?: (more: MoreButtons) => void;
  /** Shows the pick-up code of an order. */
  onShow?: (code: string) => void;
}

const ROOM = 3;

/** Splits the buttons into the row and the menu "更多". Filled buttons have priority for the row, then the last ones. */
export function sortOut(available: readonly Operation[]): { inRow: Operation[]; inMenu: Operation[] } {
  if (available.length <= ROOM) return { inRow: [...available], inMenu: [] };
  const filled = available.filter((text) => isFillBtn(text, available));
  const chosen = [...available.filter((text) => !filled.includes(text)), ...filled].slice(-ROOM);
  return {
    inRow: available.filter((text) => chosen.includes(text)),
    inMenu: available.filter((text) => !chosen.includes(text)),
  };
}

/** An order in a list: its store, state, goods and buttons. */
export function OrderListItem({ order, orderListType, rules, onOperation, onMore, onShow }: OrderListItemProps) {
  const { id, supplier, tradeItems, tradePrice, writeOffInfo, consignee } = order;
  const { isCommunity } = rules;
  const status = getStatusDesc(order);
  const tag = getTag(order);
  const { available } = _caculateButton(order, rules);
  const all: Operation[] = hasCalendar(order) && !rules.isVirtualList ? [...available, '配送日历'] : available;
  const { inRow, inMenu } = onMore ? sortOut(all) : { inRow: all, inMenu: [] };
  const others = inMenu.filter((text) => text !== '退货退款' || offersReturn(order));
  const code = available.includes(isCommunity ? '核销' : '提货码') ? writeOffInfo?.writeOffCode : undefined;
  const open = () =>
    msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: id, ...(isCommunity && { communityOrder: true }) });
  return (
    <View style={cards.card}>
      <View style={cards.line}>
        <StoreName supplier={supplier} />
        {tag && <KitLabel name={tag} />}
        {code && onShow && (
          <Tap label="查看提货码" reach={12} onPress={() => onShow(code)}>
            <Icon name="qrcode" size={16} color={theme.getThemeColor()} />
          </Tap>
        )}
        <Text style={{ color: theme.getThemeColor() }}>{status}</Text>
      </View>
      {isCommunity && consignee && <FetchedBy consignee={consignee} style={cards.soft} />}
      <Tap label={`订单 ${status}`} id={`order-${id}`} onPress={open} style={{ gap: look.gap }}>
        {orderListType === 0 && tradeItems.length > 1 ? (
          <Pictures lines={tradeItems} />
        ) : (
          tradeItems.map((line, at) => (
            <ListedLine
              key={at}
              line={line}
              price={<Text>{priceText({ ...line, price: listedPrice(line) })}</Text>}
              count={order.orderTag?.buyCycleFlag ? `共${getDeliveryCycleNum(order)}期` : `x${line.num ?? 0}`}
            />
          ))
        )}
        <NextDeliveryLine order={order} />
        <View style={[cards.line, { justifyContent: 'flex-end' }]}>
          <Text style={cards.soft}>共{tradeItems.reduce((all, { num = 0 }) => all + num, 0)}件</Text>
          <Text style={{ fontSize: 12 }}>合计</Text>
          <Price price={tradePrice.totalPrice} />
        </View>
      </Tap>
      {inRow.length > 0 && (
        <View style={styles.buttons}>
          {onMore && others.length > 0 && (
            <Tap
              label="更多操作"
              reach={10}
              onPress={({ nativeEvent: { pageX, pageY } }) => onMore({ order, texts: others, available, pageX, pageY })}
              style={styles.more}
            >
              <Text style={cards.soft}>更多</Text>
            </Tap>
          )}
          {inRow.map((text) => (
            <OperationButton
              key={text}
              text={text}
              isFilled={isFillBtn(text, available)}
              onPress={() => onOperation(text, order)}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const Pictures = ({ lines }: { lines: readonly TradeItemVO[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: look.gap }}>
    {lines.map(({ pic }, at) => (
      <TYImage key={at} src={pic} resizeMode="contain" style={linePicture} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: look.gap },
  more: { marginRight: 'auto', height: 28, justifyContent: 'center' },
});
