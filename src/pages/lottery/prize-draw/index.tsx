import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { toDate } from '~/core/util/date';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { KitButton } from '~/tykit/buttons/KitButton';
import { useMoment } from '~/tykit/countdown/useMoment';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Picture } from '~/tykit/Picture';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Board } from './Board';
import { PrizeDrawStore } from './store';
import { Wheel } from './Wheel';

const periods = ['今日', '本周', '本月', '您'];
const toPrizes = (id?: string | number) =>
  checkNavigate(() => msg.emit('router: goToNext', { routeName: 'PrizeList', id }));

/** A lucky draw. */
class PrizeDraw extends Component<ScreenProps<'PrizeDraw'>> {
  store!: PrizeDrawStore;

  override render() {
    const { id = '' } = this.props.route.params;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="幸运抽奖" />
        <LoadedPart load={() => this.store.init(id)}>{() => <Body />}</LoadedPart>
        <LotteryResultModal />
      </View>
    );
  }
}

const Body = Relax<PrizeDrawStore>()(['detail', 'init'], ({ relaxProps: { detail, init } }) => {
  // Load again when the draw begins, so that a waiting buyer can start.
  useMoment(detail.startTime, () => init());
  if (!detail.prizeVOList?.length) return <PrizeDrawEmpty />;
  return (
    <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
      <LinearGradient colors={[theme.getThemeColor(), theme.getLinearColor()[0], look.ground]} style={styles.stage}>
        <Tap label="商城首页" reach={8} onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}>
          <Text style={styles.home}>‹ 商城首页</Text>
        </Tap>
        <Text style={styles.name}>{detail.activityName}</Text>
        {detail.formType === 0 ? <Board /> : <Wheel />}
        <PrizeDrawBottomBar />
      </LinearGradient>
    </ScrollView>
  );
});

/** The draws that are left, the rules, and the entry to the prizes won. */
const PrizeDrawBottomBar = Relax<PrizeDrawStore>()(['detail', 'points'], ({ relaxProps: { detail, points } }) => {
  const { id, drawType, drawTimesType = 0, leftDrawCount, endTime, activityContent = '' } = detail;
  const isOpen = endTime && toDate(endTime).getTime() > serverNow();
  const count = { color: theme.getThemeColor(), fontWeight: '500' } as const;
  const toRules = async () => {
    await storage.set(cache.PRIZE_DRAW_RULE, activityContent);
    msg.emit('router: goToNext', { routeName: 'PrizeDrawRule' });
  };
  return (
    <View style={styles.foot}>
      <Text style={{ textAlign: 'center' }}>
        {drawType === 1 && points !== undefined && (
          <Text>
            现有积分：<Text style={count}>{points}</Text>
            {'\u00a0\u00a0'}
          </Text>
        )}
        {isOpen && (
          <Text>
            {periods[drawTimesType] ?? '您'}还可抽奖：<Text style={count}>{leftDrawCount ?? 0}</Text>次
          </Text>
        )}
      </Text>
      <ButtonPair
        other={{ text: '活动规则', onPress: toRules }}
        main={{ text: '我的奖品', onPress: () => toPrizes(id) }}
      />
    </View>
  );
});

const PrizeDrawEmpty = () => (
  <View style={styles.none}>
    <Picture of="gift" size={104} />
    <Text style={{ color: look.soft }}>暂无抽奖活动</Text>
    <KitButton size="middle" type="primaryLine" onPress={() => toPrizes()}>
      我的奖品
    </KitButton>
  </View>
);

const LotteryResultModal = Relax<PrizeDrawStore>()(
  ['result', 'detail', 'closeResult'],
  ({ relaxProps: { result, detail, closeResult } }) => (
    <TyModal
      type="tip"
      visible={Boolean(result)}
      title={result?.prize ? '恭喜您抽中' : '未中奖'}
      confirmText="我知道啦"
      onOk={closeResult}
      onCancel={closeResult}
      content={
        <View style={styles.result}>
          {result?.prize ? (
            <>
              <TYImage src={result.prize.prizeUrl} resizeMode="contain" style={{ width: 96, height: 96 }} />
              <Text style={{ fontSize: 16, fontWeight: '500' }}>{result.prize.prizeName}</Text>
            </>
          ) : (
            <>
              <Picture of="person" size={96} />
              <Text>{detail.notAwardTip || '谢谢参与'}</Text>
            </>
          )}
        </View>
      }
    />
  ),
);

export default StoreProvider(PrizeDrawStore)(PrizeDraw);

const styles = StyleSheet.create({
  stage: { flexGrow: 1, padding: look.edge, gap: look.edge },
  home: { fontSize: 12, color: theme.getThemeTextColor() },
  name: { fontSize: 24, fontWeight: 'bold', textAlign: 'center', color: theme.getThemeTextColor() },
  foot: { padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  none: { paddingTop: 96, alignItems: 'center', gap: look.edge },
  result: { paddingVertical: look.edge, alignItems: 'center', gap: look.gap },
});
