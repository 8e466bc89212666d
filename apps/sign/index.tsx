import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerSignRecordInitInfoResponse, PointsGoodsVO } from '~/api/records/membership';
import { serverNow } from '~/api/serverClock';
import { submitOnce } from '~/api/submitOnce';
import { tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { toDate } from '~/core/util/date';
import { HotExchangeStrip } from '~/tykit/biz/points/HotExchangeStrip';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { SignCalendar } from './components/SignCalendar';
import { SignInfoCard } from './components/SignInfoCard';
import { rewardText } from './reward';

export interface SignState extends Omit<CustomerSignRecordInitInfoResponse, 'customerVO'> {
  signContinuousDays?: number;
  /** The days of this month on which the customer has signed in. */
  dayNumArr: readonly number[];
  pointsIsOpen: boolean;
  growthValueIsOpen: boolean;
  pointsRule: string;
}

const NOTHING: SignState = { dayNumArr: [], pointsIsOpen: false, growthValueIsOpen: false, pointsRule: '' };

/** Once a day the customer signs in, which brings him points and growth. */
export default function Sign() {
  const [state, setState] = useState(NOTHING);
  const [hotExchange, setHotExchange] = useState<readonly PointsGoodsVO[]>([]);
  const [isFailed, setFailed] = useState(false);
  const [layerVisible, setLayerVisible] = useState(false);
  const changeLayer = () => setLayerVisible(!layerVisible);

  const init = useCallback(async () => {
    const [info, records, points, growth, rule] = await Promise.all([
      ask('GET /customer/signrecord/getUserInfo'),
      ask('GET /customer/signrecord/listByMonth'),
      ask('GET /pointsConfig'),
      ask('GET /growthValue/isOpen'),
      ask('GET /pointsConfig/queryWithDb'),
    ]);
    void ask('POST /pointsMall/hotExchange', { body: { pageSize: 10 } }).then(
      (hot) => succeeded(hot) && setHotExchange(hot.context.pointsGoodsVOPage?.content ?? []),
    );
    if (!succeeded(info) || !succeeded(records) || !succeeded(points) || !succeeded(growth) || !succeeded(rule)) {
      setFailed(true);
      return tip('您的网络不给力!');
    }
    setFailed(false);
    const { customerVO, ...today } = info.context;
    const pointsIsOpen = Number(points.context.status) === 1;
    setState({
      ...today,
      signContinuousDays: customerVO?.signContinuousDays,
      dayNumArr: (records.context.customerSignRecordVOList ?? []).flatMap(({ signRecord }) =>
        signRecord ? toDate(signRecord).getDate() : [],
      ),
      pointsIsOpen,
      growthValueIsOpen: Boolean(growth.context.open),
      pointsRule: pointsIsOpen ? (rule.context.remark ?? '') : '',
    });
  }, []);
  useEffect(() => void init(), [init]);
  useReturn(init);

  const sign = () => {
    const day = toDate(serverNow()).getDate();
    return submitOnce({
      what: ['sign-in', day],
      send: () => ask('GET /customer/signrecord/add/:signTerminal', { signTerminal: 'app' }),
      lookUp: () => ask('GET /customer/signrecord/getUserInfo'),
      find: ({ signFlag }) => signFlag,
      place: '签到日历',
      done: async () => {
        const { context: fresh } = await ask('GET /customer/signrecord/getUserInfo');
        const reward = rewardText({ ...state, signPoint: fresh?.signPoint ?? state.signPoint });
        tip(reward ? `签到成功,恭喜您获得${reward}` : '签到成功');
        setState((last) => ({
          ...last,
          signFlag: true,
          dayNumArr: [...last.dayNumArr, day],
          signContinuousDays:
            last.signContinuousDays === undefined ? fresh?.customerVO?.signContinuousDays : last.signContinuousDays + 1,
        }));
      },
    });
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="每日签到" changeColor />
      <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
        <SignInfoCard
          signContinuousDays={state.signContinuousDays}
          onRetry={isFailed ? init : undefined}
          changeLayer={changeLayer}
        />
        <SignCalendar state={state} sign={sign} />
        {hotExchange.length === 0 && <View style={styles.none} />}
        {state.pointsIsOpen && <HotExchangeStrip goods={hotExchange} leadsToMall />}
      </ScrollView>
      <RuleExplanationModal visible={layerVisible} title="积分规则" rule={state.pointsRule} onClose={changeLayer} />
    </View>
  );
}

const styles = StyleSheet.create({
  /** In the place of the goods, as long as there are none. */
  none: { height: 20, margin: look.edge, marginBottom: 0, borderRadius: look.radius, backgroundColor: look.card },
});
