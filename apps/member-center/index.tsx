import { useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { PointsGoodsVO } from '~/api/records/membership';
import { config } from '~/core/config';
import { type ApiResponse, succeeded, together } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { HotExchangeStrip } from '~/tykit/biz/points/HotExchangeStrip';
import { type Levels, loadLevels } from '~/tykit/biz/points/loadLevels';
import { IntegralFooter } from '~/tykit/biz/points/PointsTabs';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { LevelRightsPanel } from './components/LevelRightsPanel';
import { MemberCenterHeader } from './components/MemberCenterHeader';
import { MemberFavouriteGoods } from './components/MemberFavouriteGoods';

interface Points {
  /** The mall uses points. */
  pointsIsOpen: boolean;
  pointsRule: string;
  /** Absent until loaded. */
  hotExchange?: readonly PointsGoodsVO[];
}

/** Without levels (visitors, failed requests) the rest of the page is still shown. */
interface Standing {
  levels?: Levels;
  failure?: ApiResponse;
}

/** The customer's level with its benefits, and goods for his points. */
export default function MemberCenter() {
  const [pointsAvailable, setAvailable] = useState<number>();
  const [points, setPoints] = useState<Points>({ pointsIsOpen: false, pointsRule: '' });
  const [layerVisible, setLayerVisible] = useState(false);
  const changeLayer = () => setLayerVisible(!layerVisible);

  const loadBalance = async () => {
    const answer = await ask('GET /customer/customerCenter');
    if (succeeded(answer)) setAvailable(answer.context.pointsAvailable ?? 0);
  };
  const loadPoints = async () => {
    const rules = together(ask('GET /pointsConfig'), ask('GET /pointsConfig/queryWithDb'));
    const nothing = () => setPoints((last) => ({ hotExchange: [], ...last }));
    // Keeps the room for the goods only for a moment.
    if (!(await inTime(rules))) nothing();
    const [setting, rule] = (await rules).context ?? [];
    if (!rule || Number(setting?.status) !== 1) return nothing();
    const common = { pointsIsOpen: true, pointsRule: rule.remark ?? '' };
    const hot = await ask('POST /pointsMall/hotExchange', { body: { pageSize: 15 } });
    const hotExchange = hot.context?.pointsGoodsVOPage?.content;
    setPoints((last) => ({ ...common, hotExchange: hotExchange ?? last.hotExchange ?? [] }));
  };
  const load = async (before?: Standing): Promise<ApiResponse<Standing>> => {
    void loadPoints();
    if (!isLoginOrNotOpen()) return { code: config.SUCCESS_CODE, context: {} };
    void loadBalance();
    const { context: levels, ...answer } = await loadLevels();
    if (!levels && before?.levels) return answer;
    return { code: config.SUCCESS_CODE, context: levels ? { levels } : { failure: answer } };
  };

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="会员中心" changeColor />
      <LoadedPart load={load}>
        {({ levels, failure }, reload, renew) => (
          <MemberFavouriteGoods onPull={() => void renew()}>
            <MemberCenterHeader
              userInfo={levels?.mine}
              pointsIsOpen={points.pointsIsOpen}
              pointsAvailable={pointsAvailable}
              changeLayer={changeLayer}
            />
            <LevelRightsPanel levels={levels} failure={failure} onRetry={reload} />
            <HotExchangeStrip goods={points.hotExchange} leadsToMall opensAnew />
          </MemberFavouriteGoods>
        )}
      </LoadedPart>
      <IntegralFooter currTab="会员中心" />
      <RuleExplanationModal
        visible={layerVisible}
        title="积分规则说明"
        rule={points.pointsRule}
        onClose={changeLayer}
      />
    </View>
  );
}
