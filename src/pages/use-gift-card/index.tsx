import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { CardDeduction } from '~/tykit/biz/cards/CardDeduction';
import { GiftCardFace } from '~/tykit/biz/cards/GiftCardFace';
import { UsableGoodsLayer } from '~/tykit/biz/cards/UsableGoodsLayer';
import { CARDS_CHANGED, type SplitGoodsLine } from '~/tykit/biz/checkout/cardSplit';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { Tick } from '~/tykit/check/Tick';
import { look } from '~/tykit/look';
import { KitModal } from '~/tykit/modal/KitModal';
import { HintBar } from '~/tykit/page/HintBar';
import { LineTabs } from '~/tykit/page/LineTabs';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { keepChoice, loadOffer, type Offer, type OfferedCard, payingCards } from './offer';

/** Chooses the gift cards that pay for an order. */
export default function UseGiftCard() {
  const [turn, setTurn] = useState(0);
  return (
    <LoadedPage key={turn} title="我的礼品卡" load={loadOffer}>
      {(offer) => <Choice offer={offer} onAgain={() => setTurn(turn + 1)} />}
    </LoadedPage>
  );
}

function Choice({ offer, onAgain }: { offer: Offer; onAgain: () => void }) {
  const [tab, setTab] = useState(0);
  const [chosen, setChosen] = useState(offer.chosen);
  const [goods, setGoods] = useState<readonly SplitGoodsLine[]>([]);
  const [isChanged, setChanged] = useState(false);
  const paying = useMemo(() => payingCards(offer, chosen), [offer, chosen]);
  const { usable, others } = offer;

  const turn = (id: Id) => setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);
  const confirm = async () => {
    const checkVOList = paying.map(({ userGiftCardId, deduction: usePrice, balance, skuIdList }) => ({
      ...{ userGiftCardId, usePrice, balance, skuIdList },
    }));
    const answer = paying.length
      ? await ask('POST /userGiftCard/checkUserGiftCard', { body: { checkVOList } })
      : undefined;
    if (answer?.code === CARDS_CHANGED) return setChanged(true);
    if (answer && !succeeded(answer)) return tipFailure(answer);
    await keepChoice(paying);
    await storage.setJson(cache.CONFIRM_ROUTE_INFO, { eventType: 'use-gift-card', data: {} });
    msg.emit('router: back');
    msg.emit('goods-detail:msg');
    msg.emit('flash:order:confirm');
  };
  const beginAnew = async () => {
    await keepChoice([]);
    onAgain();
  };

  const cards = tab === 0 ? usable : others;
  return (
    <>
      <HintBar text="根据所选卡列表依次进行扣款；优先扣第一张，如余额大于订单金额，则完成支付；如未完成，继续扣第二张，依次类推。" />
      <LineTabs
        tabs={[`可用礼品卡(${usable.length})`, `不可用礼品卡(${others.length})`]}
        active={tab}
        onChange={setTab}
      />
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.cards}>
        {tab === 1 && others.length > 0 && <Text style={styles.note}>商品不可用({others.length})</Text>}
        {cards.map((card) => (
          <Row
            key={card.userGiftCardId}
            card={paying.find(({ userGiftCardId }) => userGiftCardId === card.userGiftCardId) ?? card}
            isChosen={chosen.includes(card.userGiftCardId)}
            onPress={tab === 0 ? () => turn(card.userGiftCardId) : undefined}
            onGoods={() => setGoods(offer.lines.filter(({ skuId }) => card.skuIdList.includes(skuId)))}
          />
        ))}
        {!cards.length && <TYEmpty emptyImg="card" desc="暂无礼品卡哦" marginTop={360} />}
      </ScrollView>
      {tab === 0 && <SubmitBar text="确定" onClick={confirm} />}
      <UsableGoodsLayer lines={goods} onClose={() => setGoods([])} />
      <KitModal
        type="tip"
        visible={isChanged}
        title="提醒"
        content="很抱歉，礼品卡抵扣金额发生变化，请重新选择"
        onOk={() => void beginAnew()}
      />
    </>
  );
}

interface RowProps {
  card: OfferedCard;
  isChosen: boolean;
  /** Absent if the card can't be chosen. */
  onPress?: () => void;
  onGoods: () => void;
}

const Row = ({ card, isChosen, onPress, onGoods }: RowProps) => (
  <View>
    <Tap
      label={`${card.name ?? '礼品卡'} ${card.giftCardNo ?? ''}`}
      role="checkbox"
      checked={isChosen}
      disabled={!onPress}
      onPress={onPress}
      style={styles.row}
    >
      <View style={{ flex: 1 }}>
        <GiftCardFace card={card} isOff={!onPress} />
      </View>
      {onPress && <Tick checked={isChosen} />}
    </Tap>
    {card.deduction > 0 && <CardDeduction amount={card.deduction} onGoods={onGoods} />}
  </View>
);

const styles = StyleSheet.create({
  cards: { padding: look.edge, gap: look.edge },
  row: { flexDirection: 'row', alignItems: 'center', gap: look.edge },
  note: { fontSize: 12, color: look.soft },
});
