import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerSignRecordInitInfoResponse, PointsGoodsVO } from '~/api/records/membership';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { type ApiResponse, heard, succeeded, together } from '~/core/request/answer';
import { calendarAt, dayAt } from '~/core/util/date';
import { withExtras } from '~/core/util/inTime';
import { HotExchangeStrip } from '~/tykit/biz/points/HotExchangeStrip';
import { useMoment } from '~/tykit/countdown/useMoment';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { SignCalendar } from './components/SignCalendar';
import { SignInfoCard } from './components/SignInfoCard';
import { rewardText } from './reward';

export interface SignState extends Omit<CustomerSignRecordInitInfoResponse, 'customerVO'> {
  signContinuousDays: number;
  /** The days of this month with a sign-in. */
  dayNumArr: readonly number[];
  pointsIsOpen: boolean;
  growthValueIsOpen: boolean;
  pointsRule: string;
}

async function loadSignIns(before?: SignState): Promise<ApiResponse<SignState>> {
  const [answer, points, growth, rule] = await withExtras(
    together(ask('GET /customer/signrecord/getUserInfo'), ask('GET /customer/signrecord/listByMonth')),
    // If these fail, the known rewards stay on show, or none are shown.
    ask('GET /pointsConfig'),
    ask('GET /growthValue/isOpen'),
    ask('GET /pointsConfig/queryWithDb'),
  );
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const [{ customerVO, ...today }, { customerSignRecordVOList: records = [] }] = answer.context;
  const state = {
    ...today,
    signContinuousDays: customerVO?.signContinuousDays ?? 0,
    dayNumArr: records.flatMap(({ signRecord }) => (signRecord ? calendarAt(signRecord).day : [])),
    pointsIsOpen: heard(points, ({ status }) => Number(status) === 1, Boolean(before?.pointsIsOpen)),
    growthValueIsOpen: heard(growth, ({ open }) => Boolean(open), Boolean(before?.growthValueIsOpen)),
    pointsRule: heard(rule, ({ remark }) => remark ?? '', before?.pointsRule ?? ''),
  };
  return { ...answer, context: state };
}

/** The state after a sign-in, before the server has been asked again. */
const signedIn = (state: SignState, day: number): SignState => ({
  ...state,
  signFlag: true,
  signContinuousDays: state.signContinuousDays + 1,
  dayNumArr: [...state.dayNumArr, day],
});

/** The daily sign-in, which brings points and growth. */
export default function Sign() {
  const [hotExchange, setHotExchange] = useState<readonly PointsGoodsVO[]>();
  /** The day of a sign-in on this screen. */
  const [signedDay, setSignedDay] = useState<number>();
  const {
    standIn,
    context: loaded,
    renew,
  } = useLoaded((before?: SignState) => {
    void ask('POST /pointsMall/hotExchange', { body: { pageSize: 10 } }).then(
      (hot) => succeeded(hot) && setHotExchange(hot.context.pointsGoodsVOPage?.content ?? []),
    );
    return loadSignIns(before);
  });
  const { year, month, day } = calendarAt(serverNow());
  // After midnight the customer can sign in again.
  useMoment(dayAt(year, month, day + 1).getTime(), renew);
  const state = loaded && !loaded.signFlag && signedDay === day ? signedIn(loaded, day) : loaded;
  const [layerVisible, setLayerVisible] = useState(false);
  const changeLayer = () => setLayerVisible(!layerVisible);

  const sign = (before: SignState) => {
    // Read the day again: the screen may have been drawn yesterday.
    const today = calendarAt(serverNow()).day;
    return submitOnce({
      what: ['sign-in', today],
      send: () => ask('GET /customer/signrecord/add/:signTerminal', { signTerminal: 'app' }),
      lookUp: () => ask('GET /customer/signrecord/getUserInfo'),
      find: ({ signFlag }) => signFlag,
      place: '签到日历',
      done: async () => {
        const { context: fresh } = await ask('GET /customer/signrecord/getUserInfo');
        const reward = rewardText({ ...before, signPoint: fresh?.signPoint ?? before.signPoint });
        tip(reward ? `签到成功,恭喜您获得${reward}` : '签到成功');
        setSignedDay(today);
      },
    });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="每日签到" changeColor />
      {standIn}
      {state && (
        <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
          <SignInfoCard signContinuousDays={state.signContinuousDays} changeLayer={changeLayer} />
          <SignCalendar state={state} sign={() => sign(state)} />
          {hotExchange?.length === 0 && <View style={styles.none} />}
          {hotExchange && state.pointsIsOpen && <HotExchangeStrip goods={hotExchange} leadsToMall />}
        </ScrollView>
      )}
      <RuleExplanationModal
        fits
        visible={layerVisible}
        title="积分规则"
        rule={state?.pointsIsOpen ? state.pointsRule : ''}
        onClose={changeLayer}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** Fills the space of the goods while there are none. */
  none: { height: 20, margin: look.edge, marginBottom: 0, borderRadius: look.radius, backgroundColor: look.card },
});
