/*
 * Loads a gift card and offers what its state allows. An unactivated card can be activated, and a
 * usable pick-up card leads to its goods; an invalid card keeps only its information and records.
 * Activation asks for confirmation, submits, shows the success for a moment and then moves on to
 * the customer's list of cards. Other pages are reached by router messages.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { pause } from '~/core/util/pause';
import { GiftCardFace } from '~/tykit/biz/cards/GiftCardFace';
import { CASH, PICK_UP, scopeOf, TabStatus } from '~/tykit/biz/cards/giftCard';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { copyText } from '~/tykit/device/copyText';
import { dial } from '~/tykit/device/dial';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { loadCard } from './load';

/** Milliseconds for which "激活成功" is shown. */
const READING = 2_000;
/**
 * The contactType for which the contact is a WeChat id to copy and not a number to dial.
 */
const WECHAT = 2;
/**
 * The cardStatus of an activated card that can be spent; 0 is the status that offers activation.
 */
const USABLE = 1;

/** A gift card of the buyer, with the actions that it allows. */
export default function GiftCardDetail({ route }: ScreenProps<'GiftCardDetail'>) {
  return (
    <LoadedPage title="礼品卡详情" load={() => loadCard(route.params.id ?? '')}>
      {(card) => <Card card={card} />}
    </LoadedPage>
  );
}

function Card({ card }: { card: UserGiftCardInfoVO }) {
  const { userGiftCardId: id, giftCardType, cardStatus, invalidStatus, activationTime, totalGoodsNum = 0 } = card;
  // Any invalidStatus makes the card invalid, even 0, because only undefined passes.
  const isValid = invalidStatus === undefined;
  // Shared by the 适用商品 row and the 去使用 button. The target gets simplified values: a type other
  // than PICK_UP is passed as CASH, and a status other than USABLE as 0.
  const showGoods = () =>
    msg.emit('router: goToNext', {
      routeName: 'GiftCardPromotion',
      giftCardType: giftCardType === PICK_UP ? PICK_UP : CASH,
      giftCardId: card.giftCardId ?? '',
      userGiftCardId: id,
      cardStatus: cardStatus === USABLE ? USABLE : 0,
    });
  // At most one bar stands at the bottom, as the two conditions need different statuses. A usable
  // cash card has none, but its goods can still be reached through the row.
  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <GiftCardFace card={card} isOff={!isValid} />
        <View style={styles.rows}>
          {activationTime && (
            <Row
              label="使用记录"
              text="查看"
              onPress={() =>
                msg.emit('router: goToNext', {
                  routeName: 'GiftCardBill',
                  id,
                  balance: card.balance,
                  giftCardType: giftCardType === PICK_UP ? PICK_UP : CASH,
                })
              }
            />
          )}
          <Row
            label="使用须知"
            text="查看"
            onPress={() => msg.emit('router: goToNext', { routeName: 'GiftCardUseDesc', id })}
          />
          {isValid && (
            <Row
              label="适用商品"
              text={giftCardType === CASH ? scopeOf(card) : `可兑换${totalGoodsNum}种商品`}
              onPress={showGoods}
            />
          )}
          {card.contactPhone && <Contact phone={card.contactPhone} type={card.contactType} />}
        </View>
        {activationTime && <Text style={styles.note}>激活时间：{activationTime.slice(0, 16)}</Text>}
      </ScrollView>
      {isValid && cardStatus === 0 && <Activation card={card} />}
      {isValid && cardStatus === USABLE && giftCardType === PICK_UP && <SubmitBar text="去使用" onClick={showGoods} />}
    </>
  );
}

const Row = ({ label, text, onPress }: { label: string; text: string; onPress: () => void }) => (
  <FormSelect label={label} selected={{ value: text }} textStyle={{ color: look.soft }} onPress={onPress} />
);

function Contact({ phone, type }: { phone: string; type?: number }) {
  // The failure text of dial contains the number, so the customer can still read it and call by
  // other means.
  const reach = () =>
    type === WECHAT ? copyText(phone, '微信号已复制') : dial(phone, (address) => `拨号失败: ${address}`);
  return <Row label="联系客服" text={phone} onPress={() => void reach()} />;
}

/**
 * Keeps its own isDone because the card isn't loaded again after activation: cardStatus stays 0
 * here and the button stays on the page.
 */
function Activation({ card }: { card: UserGiftCardInfoVO }) {
  const [isDone, setDone] = useState(false);
  const { giftCardNo = '', userGiftCardId } = card;
  // Runs only after the confirmation. It can refer to goOn, which is declared further down,
  // because that constant is set by the time anyone presses the button.
  const activate = () =>
    submitOnce({
      what: ['gift card', giftCardNo],
      send: () => ask('POST /userGiftCard/activateGiftCard', { body: { giftCardNo } }),
      // Together with find, this tells from a freshly loaded card whether the activation took
      // place: an activated card has an activationTime.
      lookUp: () => loadCard(userGiftCardId),
      find: ({ activationTime }) => Boolean(activationTime),
      place: '礼品卡详情',
      done: () => {
        // Disables the button at once, so it can't be pressed again during the two seconds before
        // the page changes.
        setDone(true);
        tip('激活成功');
        // Don't wait for this: otherwise the button would still show work in progress.
        void goOn();
      },
    });
  // Leaves the success tip on screen for READING milliseconds, then opens the list of cards and
  // asks it to show the tab of usable cards.
  const goOn = async () => {
    await pause(READING);
    msg.emit('router: goToNext', { routeName: 'MyGiftCard' });
    msg.emit('changeCardTab', TabStatus.usable);
  };
  const question = () => Confirm({ text: '确定激活该礼品卡？', okText: '确定', okFn: activate, cancelText: '取消' });
  return <SubmitBar text="激活自用" disabled={isDone} onClick={question} />;
}

const styles = StyleSheet.create({
  page: { padding: look.edge, gap: look.edge },
  rows: { borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  note: { fontSize: 12, color: look.soft, textAlign: 'center' },
});
