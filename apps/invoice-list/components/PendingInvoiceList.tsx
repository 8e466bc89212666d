import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MicroServicePage } from '~/api/records/common';
import type { PendingInvoiceOrder } from '~/api/records/invoices';
import { msg, tip } from '~/core/msg';
import type { ApiResponse } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { add } from '~/core/util/decimal';
import { showNext } from '~/tykit/biz/invoice/applications';
import { Price } from '~/tykit/biz/price/Price';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { Submit } from '~/tykit/buttons/Submit';
import { cards } from '~/tykit/cards';
import { Tick } from '~/tykit/check/Tick';
import { TYImage } from '~/tykit/image/TYImage';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

type Orders = readonly PendingInvoiceOrder[];
const isIn = (ticked: Orders, { tradeId }: PendingInvoiceOrder) => ticked.some((order) => order.tradeId === tradeId);

/** Finished orders without an invoice. All ticked orders get one invoice together. */
export function PendingInvoiceList() {
  const [ticked, setTicked] = useState<Orders>([]);
  const [isKnown, setKnown] = useState(false);
  const orders = useRef<Orders>([]);
  /** Takes a loaded page. Ticked orders that are no longer in the list lose their tick: they may have been returned. */
  const take = ({ context }: ApiResponse<Partial<MicroServicePage<PendingInvoiceOrder>>>) => {
    if (!context) return;
    setKnown(true);
    const { first, content = [], totalPages = 1 } = context;
    // The first page replaces as many orders as it holds. If there are more pages, the orders behind it stay.
    const behind = totalPages > 1 ? orders.current.slice(content.length) : [];
    orders.current = first ? [...content, ...behind] : [...orders.current, ...content];
    setTicked((now) => now.flatMap(({ tradeId }) => orders.current.find((order) => order.tradeId === tradeId) ?? []));
  };
  const turn = (order: PendingInvoiceOrder) =>
    setTicked((now) => (isIn(now, order) ? now.filter(({ tradeId }) => tradeId !== order.tradeId) : [...now, order]));
  const totalPrice = ticked.reduce((sum, order) => add(sum, order.totalPrice), 0);
  const apply = async () => {
    if (!ticked.length) return tip('请选择要开票的订单');
    await showNext('0');
    setTicked([]);
    const selectIdList = ticked.map(({ tradeId }) => tradeId);
    msg.emit('router: goToNext', { routeName: 'InvoiceAdd', totalPrice, selectIdList });
  };
  return (
    <>
      <TyListView
        url="/trade/pageApplyInvoice"
        keyProps="tradeId"
        isOrder
        onDataReached={take}
        extraData={ticked}
        renderRow={(order, now) => (
          <PendingInvoiceItem order={order} isTicked={isIn(now, order)} onTurn={() => turn(order)} />
        )}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="您暂时还没有待开票的订单哦~" />}
      />
      {isKnown && (
        <BottomBar>
          <View style={[cards.line, styles.sum]}>
            <Text>已选择{ticked.length}笔订单，共</Text>
            <Price price={totalPrice} />
            <Text>元</Text>
          </View>
          <Submit text="立即申请" isLinear aotuFixed boxStyle={styles.button} onClick={apply} />
        </BottomBar>
      )}
    </>
  );
}

const MOST_PICTURES = 4;

interface PendingInvoiceItemProps {
  order: PendingInvoiceOrder;
  isTicked: boolean;
  onTurn: () => void;
}

const PendingInvoiceItem = ({ order, isTicked, onTurn }: PendingInvoiceItemProps) => {
  const { tradeId = '', picList = [], goodsNumTotal = 0, totalPrice } = order;
  return (
    <Tap label={`选择订单 ${tradeId}`} role="checkbox" checked={isTicked} onPress={onTurn} style={styles.row}>
      <View style={styles.tick}>
        <Tick checked={isTicked} />
      </View>
      <View style={[cards.card, styles.card]}>
        <View style={cards.line}>
          <Text style={[cards.soft, { flex: 1 }]}>订单编号：{tradeId || '-'}</Text>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>已完成</Text>
        </View>
        <View style={cards.line}>
          {picList.slice(0, MOST_PICTURES).map((src, at) => (
            <TYImage key={at} src={src} style={styles.picture} />
          ))}
          <Text style={cards.value}>共{goodsNumTotal}件</Text>
        </View>
        <View style={[cards.line, { justifyContent: 'flex-end' }]}>
          <Text style={{ fontSize: 12 }}>合计</Text>
          <Price price={totalPrice} />
        </View>
      </View>
    </Tap>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  tick: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  card: { flex: 1, marginLeft: 0 },
  picture: { width: 48, height: 48, borderRadius: 4, backgroundColor: look.muted },
  sum: { marginBottom: 6 },
  button: { height: 44, borderRadius: 22 },
});
