import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import { msg, tip } from '~/core/msg';
import { isDecided, reasonOf, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { CardDeduction } from '~/tykit/biz/cards/CardDeduction';
import { CashCardFace } from '~/tykit/biz/cards/CashCardFace';
import { UsableGoodsLayer } from '~/tykit/biz/cards/UsableGoodsLayer';
import { CARDS_CHANGED, covers, type SplitGoodsLine } from '~/tykit/biz/checkout/cardSplit';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { Check } from '~/tykit/check/Check';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { TyModal } from '~/tykit/modal/TyModal';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { keepChoice, loadOffer, type Offer, payingCards, turn } from './offer';

/** Chooses the welfare-point cards that pay a part of an order. */
export default function UseCashCard({ route }: ScreenProps<'UseCashCard'>) {
  const [turns, setTurns] = useState(0);
  return (
    <LoadedPage key={turns} title="福点活动列表" load={() => loadOffer(route.params.place)}>
      {(offer) => <Choice offer={offer} onAgain={() => setTurns(turns + 1)} />}
    </LoadedPage>
  );
}

function Choice({ offer, onAgain }: { offer: Offer; onAgain: () => void }) {
  const [chosen, setChosen] = useState(offer.chosen);
  const [goods, setGoods] = useState<readonly SplitGoodsLine[]>([]);
  const [isChanged, setChanged] = useState(false);
  const paying = useMemo(() => payingCards(offer, chosen), [offer, chosen]);

  const press = (card: FudianActivityCustomerVO) => {
    const next = turn(offer, chosen, card);
    if (next.refusal) return tip(next.refusal);
    if (!next.question) return setChosen(next.chosen);
    Confirm({ text: next.question, okText: '确定', okFn: () => setChosen(next.chosen), cancelText: '取消' });
  };
  const confirm = async () => {
    const fudianCardCommitList = paying.map(({ activityCustomerId, fudianCardItemCommitList }) => ({
      ...{ activityCustomerId, fudianCardItemCommitList },
    }));
    const answer = paying.length
      ? await ask('POST /fudianactivitycustomer/checkUserFudianCard', { body: { fudianCardCommitList } })
      : undefined;
    if (answer?.code === CARDS_CHANGED) return setChanged(true);
    // After other refusals the cards are kept: the order itself checks what they can pay.
    if (answer && !isDecided(answer) && !reasonOf(answer)) return tipFailure(answer);
    await keepChoice(paying);
    msg.emit('router: back');
  };
  const beginAnew = async () => {
    await keepChoice([]);
    onAgain();
  };

  return (
    <>
      <HintBar text="根据所选福点的结束时间，由近到远优先抵扣，优先扣第一张，如果余额大于订单金额，则完成支付；如未完成，继续扣第二张，依次类推" />
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.cards}>
        {offer.cards.map((card) => {
          const id = card.activityCustomerId;
          const deduction = paying.find(({ activityCustomerId }) => activityCustomerId === id)?.deduction ?? 0;
          return (
            <View key={id}>
              <View style={styles.row}>
                <View style={{ flex: 1 }}>
                  <CashCardFace card={card} isActive amounts={[['可用金额', card.waitAmount]]} />
                </View>
                <Check label={card.activityName} checked={chosen.includes(id)} onCheck={() => press(card)} />
              </View>
              {deduction > 0 && (
                <CardDeduction
                  amount={deduction}
                  onGoods={() => setGoods(offer.lines.filter((line) => covers(card, line)))}
                />
              )}
            </View>
          );
        })}
        {!offer.cards.length && <TYEmpty emptyImg="card" desc="啊哦，什么卡都没有" marginTop={300} />}
      </ScrollView>
      <SubmitBar text="确定" onClick={confirm} />
      <UsableGoodsLayer lines={goods} onClose={() => setGoods([])} />
      <TyModal
        type="tip"
        visible={isChanged}
        title="提醒"
        content="很抱歉，福点抵扣金额发生变化，请重新选择"
        onOk={() => void beginAnew()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  cards: { padding: look.edge, gap: look.edge },
  row: { flexDirection: 'row', alignItems: 'center', gap: look.edge },
});
