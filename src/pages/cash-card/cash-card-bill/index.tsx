import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FudianConsumeRecordVO } from '~/api/records/cards';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { isSameId } from '~/core/util/sameId';
import { CashCardFace } from '~/tykit/biz/cards/CashCardFace';
import { loadCashCard } from '~/tykit/biz/cards/loadCashCard';
import { openCardGoods } from '~/tykit/biz/cards/openCardGoods';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { useVisit } from '~/tykit/page/onReturn';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

const EXPIRED = 3;

type Card = FudianActivityCustomerVO & { cardStatus?: number };

/** Payments and refunds of a welfare-point card. */
export default function CashCardBill({ route }: ScreenProps<'CashCardBill'>) {
  const { id: activityCustomerId = '' } = route.params;
  const [card, setCard] = useState<Partial<Card>>({});
  const load = async () => {
    // The list of cards stores the chosen card on the device. A link may open another card, so compare the ids.
    const stored = await storage.getJson<Card>(cache.CASH_CARD_INFO);
    const old = isSameId(stored?.activityCustomerId, activityCustomerId) ? stored : undefined;
    if (old) setCard((now) => ({ ...old, ...now }));
    // Load the card again: a cancelled order may have changed its balance.
    const fresh = await loadCashCard({ activityCustomerId, activityId: old?.activityId });
    if (fresh) setCard((now) => ({ ...now, ...fresh }));
  };
  useVisit(load);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="福点使用记录" />
      <TyListView
        url="/fudianconsumerecord/page"
        dataPropsName="context.fudianConsumeRecordVOPage.content"
        params={{ activityCustomerId }}
        pageSize={10}
        keyProps="tradeTime"
        mainInit={() => void load()}
        renderLoading={() => <Loading />}
        renderHeader={() => <CashCardBillHeader card={card} />}
        renderRow={(record) => <CashCardBillItem {...record} />}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="查不到消费记录，赶紧去兑换使用吧" marginTop={440} />}
      />
    </View>
  );
}

/** The card, once it is loaded. */
const CashCardBillHeader = ({ card }: { card: Partial<Card> }) => (
  <View style={styles.head}>
    {card.activityName !== undefined && (
      <CashCardFace
        card={card}
        isActive={card.cardStatus !== EXPIRED && Boolean(card.waitAmount)}
        amounts={[['已用金额', card.usedAmount]]}
      >
        <KitButton type="white" size="middle" onPress={() => openCardGoods(card)}>
          查看可兑换商品
        </KitButton>
      </CashCardFace>
    )}
    <Text style={styles.title}>消费记录</Text>
  </View>
);

/** By `businessType`. All other numbers are returns. */
const kinds = [
  { name: '订单抵扣', time: '交易时间' },
  { name: '订单取消返还', time: '退还时间' },
];

function CashCardBillItem({
  businessType = -1,
  businessId = '',
  tradeBalance,
  tradeTime,
  ...balances
}: FudianConsumeRecordVO) {
  const order = kinds[businessType];
  const { name, time } = order ?? { name: '订单售后返还', time: '退还时间' };
  const gains = (balances.afterBalance ?? 0) > (balances.beforeBalance ?? 0);
  const show = () =>
    msg.emit(
      'router: goToNext',
      order ? { routeName: 'OrderDetail', oId: businessId } : { routeName: 'ReturnDetail', rid: businessId },
    );
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={{ fontWeight: '500' }}>{name}</Text>
        <Text style={[styles.amount, { color: gains ? theme.getThemeColor() : look.ink }]}>
          {gains ? '+' : '-'}
          {addZero(tradeBalance)}
        </Text>
      </View>
      <View style={styles.line}>
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={1} style={styles.soft}>
            {order ? '订单编号：' : '退单编号：'}
            {businessId}
          </Text>
          <Text style={styles.soft}>
            {time}：{tradeTime?.slice(0, 16) || '-'}
          </Text>
        </View>
        <KitButton type="greyLine" size="small" onPress={show}>
          {order ? '订单详情' : '退单详情'}
        </KitButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { padding: look.edge, paddingBottom: 0, gap: look.edge },
  title: { fontSize: 16, fontWeight: '500' },
  row: { ...pageCard, padding: look.edge, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: look.gap },
  amount: { fontSize: 16, fontWeight: '500' },
  soft: { fontSize: 12, color: look.soft },
});
