import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import { known, submitOnce } from '~/api/submitOnce';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure, together } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { GiftCardFace } from '~/tykit/biz/cards/GiftCardFace';
import { CASH, kindOf, PICK_UP, TabStatus } from '~/tykit/biz/cards/giftCard';
import { Submit } from '~/tykit/buttons/Submit';
import { FitText } from '~/tykit/FitText';
import { drafts } from '~/tykit/form/drafts';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { useDraft } from '~/tykit/form/useDraft';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { KitModal } from '~/tykit/modal/KitModal';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

const DRAFT = 'gift card exchange';
/** Number and code don't match, or a customer has already claimed the card. */
const INVALID = 'K080025';
/** The buyer's cards that aren't activated yet. Newly claimed cards are among them. */
const toActivate = (giftCardType: number) =>
  ask('POST /userGiftCard/getUserGiftCardPage', {
    body: { giftCardType, status: TabStatus.toActivate, invalidStatus: null, pageNum: 0, pageSize: 100 },
  });

const isCode = (text: string) => /^[A-Za-z0-9]+$/.test(text);

/** Claims a gift card by its number and code. */
export default function ExchangeCard() {
  const [typed, type] = useDraft(DRAFT, { giftCardNo: '', exchangeCode: '' });
  const [failure, setFailure] = useState('');
  /** The card of this number and code, until the buyer confirms. */
  const [checkedCard, setCheckedCard] = useState<UserGiftCardInfoVO>();
  const [mine, setMine] = useState<UserGiftCardInfoVO>();

  const exchange = (send: () => Promise<ApiResponse<{ userGiftCardInfoVO?: UserGiftCardInfoVO }>>) =>
    submitOnce({
      what: ['gift card exchange', typed.giftCardNo],
      send,
      lookUp: () => together(toActivate(CASH), toActivate(PICK_UP)),
      find: (pages) => {
        const cards = pages.flatMap(({ userGiftCardInfoVOS }) => known(userGiftCardInfoVOS?.content));
        const userGiftCardInfoVO = cards.find(({ giftCardNo }) => giftCardNo === typed.giftCardNo);
        return userGiftCardInfoVO && { userGiftCardInfoVO };
      },
      place: '我的礼品卡',
      route: { routeName: 'MyGiftCard' },
      done: ({ userGiftCardInfoVO: card }) => {
        drafts.drop(DRAFT);
        setMine({ userGiftCardId: '', ...checkedCard, ...card });
      },
      refused: (answer) => (answer.code === INVALID ? setFailure('无效卡密') : tipFailure(answer)),
    });
  const check = async () => {
    if (!isCode(typed.giftCardNo)) return setFailure('请输入卡号');
    if (!isCode(typed.exchangeCode)) return setFailure('请输入正确的卡密');
    const answer = await ask('POST /userGiftCard/checkExchangeGiftCard', { body: typed });
    if (succeeded(answer)) return setCheckedCard(answer.context.userGiftCardInfoVO ?? { userGiftCardId: '' });
    if (answer.code !== INVALID) return tipFailure(answer);
    // The card may already belong to the buyer, if an earlier answer was lost. Otherwise this refusal is shown.
    await exchange(() => Promise.resolve(answer));
  };
  const confirm = async () => {
    await exchange(() => ask('POST /userGiftCard/exchangeGiftCard', { body: typed }));
    setCheckedCard(undefined);
  };
  const activate = () => {
    const { userGiftCardId: id = '' } = mine ?? {};
    setMine(undefined);
    type({ giftCardNo: '', exchangeCode: '' });
    drafts.drop(DRAFT);
    Keyboard.dismiss();
    msg.emit('router: goToNext', { routeName: 'GiftCardDetail', id });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="兑换新卡" />
      <FormScroll>
        <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band}>
          <FitText style={[styles.slogan, { color: theme.getThemeTextColor() }]}>一卡在手，好礼随心</FitText>
          <Picture of="gift" size={96} />
        </LinearGradient>
        <View style={styles.panel}>
          <Text style={styles.title}>卡密兑换</Text>
          <FormInput
            label="卡号"
            placeholder="请输入卡号"
            defaultValue={typed.giftCardNo}
            onChange={(giftCardNo) => type({ giftCardNo })}
          />
          <FormInput
            label="兑换码"
            placeholder="请输入兑换码"
            defaultValue={typed.exchangeCode}
            onChange={(exchangeCode) => type({ exchangeCode })}
          />
          <Submit text="兑换" isLinear aotuFixed boxStyle={styles.button} onClick={check} />
        </View>
      </FormScroll>
      <KitModal
        type="warning"
        visible={Boolean(failure)}
        content={failure}
        showCancel={false}
        onOk={() => setFailure('')}
      />
      <KitModal
        visible={Boolean(checkedCard)}
        title="确认兑换"
        content={checkedCard && <GiftCardFace isSmall card={checkedCard} />}
        confirmText="确认"
        onOk={() => void confirm()}
        onCancel={() => setCheckedCard(undefined)}
      />
      <PromptModal
        visible={Boolean(mine)}
        title="兑换成功"
        bodyStyle={styles.success}
        footer={[
          { text: '取消', onPress: () => msg.emit('router: back') },
          { text: '去激活', onPress: activate, style: { color: theme.getThemeColor() } },
        ]}
      >
        <Picture of="gift" size={64} />
        <Text>{kindOf(mine?.giftCardType)}兑换成功，激活后即可使用</Text>
      </PromptModal>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { height: 168, paddingHorizontal: 24, paddingBottom: 32, flexDirection: 'row', alignItems: 'center' },
  slogan: { flex: 1, fontSize: 20, fontWeight: '500' },
  panel: {
    marginTop: -32,
    marginHorizontal: look.edge,
    paddingVertical: 20,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  title: { marginBottom: look.gap, fontSize: 17, fontWeight: '500', textAlign: 'center' },
  button: { width: 'auto', height: 44, marginTop: 24, marginHorizontal: look.edge, borderRadius: 22 },
  success: { alignItems: 'center', gap: look.edge },
});
