import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { BargainJoinVO, BargainVO } from '~/api/records/games';
import { CompanyType } from '~/api/records/goods';
import { submitOnce } from '~/api/submitOnce';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import { theme } from '~/core/theme';
import { div, sub } from '~/core/util/decimal';
import { toFixed2 } from '~/core/util/format';
import { isSameId } from '~/core/util/sameId';
import { safeNameAndMobile } from '~/core/util/text';
import { BargainPriceLine } from '~/tykit/biz/bargain/BargainPriceLine';
import { buyBargain, startBargain } from '~/tykit/biz/bargain/deal';
import { timeOf } from '~/tykit/biz/choose/spu/phases';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { Submit } from '~/tykit/buttons/Submit';
import { pageCard } from '~/tykit/cards';
import { CountDown } from '~/tykit/countdown/CountDown';
import { Icon } from '~/tykit/Icon';
import { Avatar } from '~/tykit/image/Avatar';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { ProgressBar } from '~/tykit/progress/ProgressBar';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { BargainPoster } from './BargainPoster';

const [RUNNING, SUCCEEDED, ENDED, ORDERED] = [0, 1, 2, 3];

const isMe = (customerId?: Id) => Boolean(session.customerId) && isSameId(customerId, session.customerId);
const hasHelped = ({ bargainJoinVOs }: Partial<BargainVO>) =>
  Boolean(bargainJoinVOs?.some(({ joinCustomerId }) => isMe(joinCustomerId)));

/** A single bargain. Its buyer invites friends and buys in the end; his friends help here. */
export default function BargainShare({ route }: ScreenProps<'BargainShare'>) {
  const { id = '' } = route.params;
  const [isCalling, setCalling] = useState(false);
  return (
    <LoadedPage title="砍价活动" load={() => ask('GET /bargain/:bargainId', { bargainId: id })}>
      {(record, _reload, renew) => {
        const bargain = { ...record, bargainId: id };
        return (
          <>
            <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
              <LinearGradient colors={theme.getLinearColor()} style={styles.band} />
              <Tap
                label="全部砍价商品"
                reach={8}
                onPress={() => msg.emit('router: goToNext', { routeName: 'BargainHome' })}
                style={styles.pill}
              >
                <Icon name="gift" size={14} />
                <Text style={{ fontSize: 12 }}>全部砍价商品</Text>
              </Tap>
              <BargainProgress bargain={bargain} renew={() => void renew()} onCall={() => setCalling(true)} />
              <BargainRecordList helps={bargain.bargainJoinVOs ?? []} />
            </ScrollView>
            {isCalling && <BargainPoster bargain={bargain} onClose={() => setCalling(false)} />}
          </>
        );
      }}
    </LoadedPage>
  );
}

interface BargainProgressProps {
  bargain: BargainVO;
  renew: () => void;
  onCall: () => void;
}

function BargainProgress({ bargain, renew, onCall }: BargainProgressProps) {
  const { bargainStatus, bargainedAmount = 0, bargainGoodsVO, endTime } = bargain;
  const { bargainPrice = 0, endTime: offerEnd } = bargainGoodsVO ?? {};
  const isDone = bargainStatus === SUCCEEDED || bargainStatus === ORDERED;
  const isMine = isMe(bargain.customerId);
  const isHelper = !isMine && hasHelped(bargain);
  return (
    <View style={styles.card}>
      <BargainShareGoods bargain={bargain} />
      <View style={styles.cut}>
        {bargainStatus === ORDERED && <Icon name="check" size={18} color={theme.getThemeColor()} />}
        <Text>已砍</Text>
        <Price price={bargainedAmount} />
        <Text>{isDone ? '，砍价成功！' : '，还差'}</Text>
        {!isDone && <Price price={sub(bargainPrice, bargainedAmount)} />}
      </View>
      <ProgressBar percent={bargainPrice ? Math.min(100, div(100 * bargainedAmount, bargainPrice)) : 100} />
      {isHelper && <Text style={styles.helped}>已成功帮好友砍价</Text>}
      {bargainStatus !== undefined && <MainButton {...{ bargain, isMine, isHelper, renew, onCall }} />}
      {isMine && bargainStatus === RUNNING && (
        <View style={styles.left}>
          <Text>还剩 </Text>
          <CountDown until={timeOf(endTime) < timeOf(offerEnd) ? endTime : offerEnd} overHandler={renew} />
          <Text> 过期</Text>
        </View>
      )}
    </View>
  );
}

function BargainShareGoods({ bargain: { goodsInfoVO, bargainGoodsVO, marketPrice } }: { bargain: BargainVO }) {
  const { bargainPrice, leaveStock = 0 } = bargainGoodsVO ?? {};
  return (
    <View style={{ flexDirection: 'row', gap: look.edge }}>
      <TYImage src={goodsInfoVO?.goodsInfoImg} resizeMode="cover" style={styles.picture} />
      <View style={{ flex: 1, gap: 4 }}>
        <View style={{ flexDirection: 'row', alignItems: 'flex-start', gap: 4 }}>
          {goodsInfoVO?.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          <Text numberOfLines={2} style={{ flex: 1, lineHeight: 20 }}>
            {goodsInfoVO?.goodsInfoName}
          </Text>
        </View>
        <BargainPriceLine
          status="start"
          bargainPrice={bargainPrice}
          linePrice={getLinePrice(bargainPrice, marketPrice, goodsInfoVO?.linePrice)}
        />
        <Text style={styles.soft}>剩余库存:{leaveStock}</Text>
      </View>
    </View>
  );
}

interface MainButtonProps extends BargainProgressProps {
  isMine: boolean;
  isHelper: boolean;
}

function MainButton({ bargain, isMine, isHelper, renew, onCall }: MainButtonProps) {
  const { bargainId, bargainGoodsId = '', bargainStatus } = bargain;
  const help = () =>
    submitOnce({
      what: ['help with a bargain', bargainId],
      send: () => ask('POST /bargain/join', { body: { bargainId, customerId: session.customerId } }),
      lookUp: () => ask('GET /bargain/:bargainId', { bargainId }),
      find: (now) => hasHelped(now) && {},
      place: '砍价记录',
      done: renew,
    });
  // Without an address the goods can't be ordered, so the buyer adds one first.
  const buy = () =>
    buyBargain(bargainId, () => msg.emit('router: goToNext', { routeName: 'UserAddressEditShop', addressId: -1 }));
  const action = (): [text: string, press?: () => unknown] => {
    if (bargainStatus === ENDED) return ['活动已结束'];
    if (!isMine && bargainStatus === RUNNING && !isHelper) return ['帮好友砍一刀', help];
    if (!isMine) return ['我也要发起砍价', () => startBargain(bargainGoodsId, renew)];
    if (bargainStatus === ORDERED) return ['已完成'];
    return bargainStatus === SUCCEEDED ? ['砍价成功，去下单', buy] : ['喊好友帮我砍一刀', onCall];
  };
  const [text, press] = action();
  return <Submit aotuFixed text={text} isLinear={bargainStatus !== ENDED} disabled={!press} onClick={press} />;
}

const BargainRecordList = ({ helps }: { helps: readonly BargainJoinVO[] }) => (
  <View style={styles.card}>
    <Text style={{ fontWeight: '600' }}>砍价记录</Text>
    {helps.length ? (
      helps.map(({ joinCustomerId, headImg, customerName, barginGoodsRandomWords, bargainAmount }) => (
        <View key={joinCustomerId} style={styles.help}>
          <Avatar src={headImg} size={40} />
          <View style={{ flex: 1 }}>
            <Text numberOfLines={1}>{safeNameAndMobile(customerName)}</Text>
            <Text numberOfLines={1} style={styles.soft}>
              {barginGoodsRandomWords}
            </Text>
          </View>
          <Text>砍掉{toFixed2(bargainAmount)}元</Text>
        </View>
      ))
    ) : (
      <TYEmpty desc="还没有人帮砍哦" />
    )}
  </View>
);

const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, left: 0, right: 0, height: 140 },
  pill: {
    minHeight: 28,
    marginTop: look.edge,
    marginLeft: look.edge,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    borderRadius: 14,
    backgroundColor: look.card,
  },
  card: { ...pageCard, padding: look.edge, gap: look.edge },
  picture: { width: 96, height: 96, borderRadius: 4, backgroundColor: look.muted },
  soft: { fontSize: 12, color: look.soft },
  cut: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  helped: { textAlign: 'center', color: theme.getThemeColor() },
  left: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  help: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
