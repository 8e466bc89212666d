import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import type { Id } from '~/api/records/common';
import { submitOnce } from '~/api/submitOnce';
import { msg } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { GiftCardFace } from '~/tykit/biz/cards/GiftCardFace';
import { CASH, Group, kindOf, PICK_UP } from '~/tykit/biz/cards/giftCard';
import { Submit } from '~/tykit/buttons/Submit';
import { drafts } from '~/tykit/form/drafts';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { KitModal } from '~/tykit/modal/KitModal';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

const DRAFT = 'gift card exchange';
/** The number and the code don't belong together, or somebody has the card already. */
const INVALID = 'K080025';
const toActivate = (giftCardType: number) =>
  ask('POST /userGiftCard/getUserGiftCardPage', {
    body: { giftCardType, status: Group.toActivate, invalidStatus: null, pageNum: 0, pageSize: 100 },
  });
const cardIn = ({ userGiftCardInfoVOS }: Awaited<ReturnType<typeof toActivate>>['context'] & object, number: string) =>
  userGiftCardInfoVOS?.content?.find(({ giftCardNo }) => giftCardNo === number);

const isCode = (text: string) => /^[A-Za-z0-9]+$/.test(text);

/** Makes a card that the buyer knows by its number and code his own. */
export default function ExchangeCard() {
  const [typed, setTyped] = useState(() => drafts.over(DRAFT, { giftCardNo: '', exchangeCode: '' }));
  const [failure, setFailure] = useState('');
  /** The card that the number and the code belong to, until the buyer has decided. */
  const [found, setFound] = useState<UserGiftCardInfoVO>();
  const [mine, setMine] = useState<{ id?: Id; giftCardType?: number }>();
  const type = (change: Partial<typeof typed>) => {
    setTyped({ ...typed, ...change });
    drafts.keep(DRAFT, change);
  };
  const refused = (answer: ApiResponse) => (answer.code === INVALID ? setFailure('无效卡密') : tipFailure(answer));

  const check = async () => {
    if (!isCode(typed.giftCardNo)) return setFailure('请输入卡号');
    if (!isCode(typed.exchangeCode)) return setFailure('请输入正确的卡密');
    const answer = await ask('POST /userGiftCard/checkExchangeGiftCard', { body: typed });
    if (succeeded(answer)) return setFound(answer.context.userGiftCardInfoVO ?? { userGiftCardId: '' });
    // It may be his own by now: the answer that said so was lost.
    const own = answer.code === INVALID ? await Promise.all([CASH, PICK_UP].map(toActivate)) : [];
    const card = own.flatMap(({ context }) => (context && cardIn(context, typed.giftCardNo)) || [])[0];
    if (card) has(card);
    else refused(answer);
  };
  const has = ({ userGiftCardId: id, giftCardType }: UserGiftCardInfoVO) => {
    drafts.drop(DRAFT);
    setMine({ id, giftCardType });
  };
  const exchange = async (giftCardType = 0) => {
    const { giftCardNo } = typed;
    await submitOnce({
      what: ['gift card exchange', giftCardNo],
      send: () => ask('POST /userGiftCard/exchangeGiftCard', { body: typed }),
      lookUp: () => toActivate(giftCardType),
      find: (cards) => {
        const card = cardIn(cards, giftCardNo);
        return card && { userGiftCardInfoVO: card };
      },
      place: '我的礼品卡',
      route: { routeName: 'MyGiftCard' },
      done: ({ userGiftCardInfoVO: card }) =>
        has({ ...card, userGiftCardId: card?.userGiftCardId ?? '', giftCardType }),
      refused,
    });
    setFound(undefined);
  };
  const activate = () => {
    const { id = '' } = mine ?? {};
    setMine(undefined);
    setTyped({ giftCardNo: '', exchangeCode: '' });
    Keyboard.dismiss();
    msg.emit('router: goToNext', { routeName: 'GiftCardDetail', id });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="兑换新卡" />
      <FormScroll>
        <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band}>
          <Text style={[styles.slogan, { color: theme.getThemeTextColor() }]}>一卡在手，好礼随心</Text>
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
        visible={Boolean(found)}
        title="确认兑换"
        content={found && <GiftCardFace isSmall card={found} />}
        confirmText="确认"
        onOk={() => void exchange(found?.giftCardType)}
        onCancel={() => setFound(undefined)}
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
