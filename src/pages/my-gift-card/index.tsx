import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnswerTo } from '~/api/records';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { addZero } from '~/core/util/format';
import { GiftCardFace } from '~/tykit/biz/cards/GiftCardFace';
import { CASH, TabStatus } from '~/tykit/biz/cards/giftCard';
import { Chip } from '~/tykit/buttons/Chip';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

type Answer = AnswerTo<'POST /userGiftCard/getUserGiftCardPage'>;

const groups = [
  [TabStatus.usable, '可使用', 'useNum'],
  [TabStatus.toActivate, '待激活', 'notActiveNum'],
  [TabStatus.invalid, '不可用', 'invalidNum'],
] as const;
/** Filters for invalid cards, by `invalidStatus`. */
const reasons = [
  [null, '全部'],
  [0, '已用完'],
  [1, '已过期'],
  [2, '已注销'],
] as const;

/** The buyer's gift cards, by kind and state. */
export default function MyGiftCard() {
  const [giftCardType, setType] = useState(CASH);
  const [group, setGroup] = useState<{ status: TabStatus; invalidStatus: number | null }>({
    status: TabStatus.usable,
    invalidStatus: null,
  });
  const [totals, setTotals] = useState<Answer>({});
  useEffect(() => msg.on('changeCardTab', (status) => setGroup({ status, invalidStatus: null })), []);
  const { status, invalidStatus } = group;
  const count = (answer: ApiResponse<Answer>) => succeeded(answer) && setTotals(answer.context);
  const turnTo = (type: number) => {
    if (type === giftCardType) return;
    setTotals({});
    setType(type);
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的礼品卡" />
      <LineTabs tabs={['现金卡', '提货卡']} active={giftCardType} onChange={turnTo} />
      <View style={styles.chips}>
        {groups.map(([value, name, number]) => (
          <Chip
            key={value}
            text={totals[number] === undefined ? name : `${name} ${totals[number]}`}
            isChosen={value === status}
            onPress={() => setGroup({ status: value, invalidStatus: null })}
          />
        ))}
      </View>
      {status === TabStatus.invalid && (
        <View style={[styles.chips, { paddingTop: 0 }]}>
          {reasons.map(([value, name]) => (
            <Chip
              key={name}
              text={name}
              isChosen={value === invalidStatus}
              onPress={() => setGroup({ status, invalidStatus: value })}
            />
          ))}
        </View>
      )}
      <TyListView
        // Each choice gets a new list, so that no card of the former choice stays visible.
        key={`${giftCardType} ${status} ${invalidStatus}`}
        url="/userGiftCard/getUserGiftCardPage"
        dataPropsName="context.userGiftCardInfoVOS.content"
        params={{ giftCardType, status, invalidStatus }}
        pageSize={10}
        isOrder
        loadingStyle={{ flex: 1 }}
        keyProps="userGiftCardId"
        onDataReached={count}
        renderHeader={() =>
          giftCardType === CASH && status === TabStatus.usable && totals.cardBalance ? (
            <Text style={styles.balance}>可用余额合计 ￥{addZero(totals.cardBalance)}</Text>
          ) : null
        }
        renderRow={(card) => <Row card={card} />}
        renderEmpty={() => <TYEmpty emptyImg="card" desc="暂无礼品卡哦" marginTop={300} />}
      />
      <SubmitBar text="兑换新卡" onClick={() => msg.emit('router: goToNext', { routeName: 'ExchangeCard' })} />
    </View>
  );
}

const Row = ({ card }: { card: UserGiftCardInfoVO }) => (
  <Tap
    label={card.name ?? '礼品卡'}
    onPress={() => msg.emit('router: goToNext', { routeName: 'GiftCardDetail', id: card.userGiftCardId })}
    style={styles.row}
  >
    <GiftCardFace card={card} isOff={card.invalidStatus !== undefined} />
  </Tap>
);

const styles = StyleSheet.create({
  chips: { paddingHorizontal: look.edge, paddingVertical: look.gap, flexDirection: 'row', gap: look.gap },
  balance: { paddingHorizontal: look.edge, paddingBottom: 4, fontSize: 12, color: look.soft },
  row: { marginHorizontal: look.edge, marginBottom: look.gap },
});
