import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ask } from '~/api/ask';
import type { PointsGoodsVO } from '~/api/records/membership';
import { succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { HotExchangeStrip } from '~/tykit/biz/points/HotExchangeStrip';
import { IntegralFooter } from '~/tykit/biz/points/PointsTabs';
import { useLevels } from '~/tykit/biz/points/useLevels';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { LevelRightsPanel } from './components/LevelRightsPanel';
import { MemberCenterHeader } from './components/MemberCenterHeader';
import { MemberFavouriteGoods } from './components/MemberFavouriteGoods';

interface Points {
  /** The mall has points in use. */
  pointsIsOpen: boolean;
  pointsRule: string;
  hotExchange: readonly PointsGoodsVO[];
}

/** The customer's level, what it gives him, and what his points are good for. */
export default function MemberCenter() {
  const { levels, isFailed, load: loadLevels } = useLevels();
  const [pointsAvailable, setAvailable] = useState<number>();
  const [points, setPoints] = useState<Points>({ pointsIsOpen: false, pointsRule: '', hotExchange: [] });
  const [layerVisible, setLayerVisible] = useState(false);
  const changeLayer = () => setLayerVisible(!layerVisible);

  const load = useCallback(async () => {
    if (isLoginOrNotOpen()) {
      void loadLevels();
      void ask('GET /customer/customerCenter').then(
        (answer) => succeeded(answer) && setAvailable(answer.context.pointsAvailable ?? 0),
      );
    }
    const [config, rule] = await Promise.all([ask('GET /pointsConfig'), ask('GET /pointsConfig/queryWithDb')]);
    if (!succeeded(config) || !succeeded(rule) || Number(config.context.status) !== 1) return;
    const common = { pointsIsOpen: true, pointsRule: rule.context.remark ?? '' };
    const hot = await ask('POST /pointsMall/hotExchange', { body: { pageSize: 15 } });
    const hotExchange = hot.context?.pointsGoodsVOPage?.content;
    setPoints((last) => ({ ...common, hotExchange: hotExchange ?? last.hotExchange }));
  }, [loadLevels]);
  useEffect(() => void load(), [load]);
  useReturn(load);

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="会员中心" changeColor />
      <MemberFavouriteGoods onPull={() => void load()}>
        <MemberCenterHeader
          userInfo={levels?.mine}
          pointsIsOpen={points.pointsIsOpen}
          pointsAvailable={pointsAvailable}
          changeLayer={changeLayer}
        />
        <LevelRightsPanel levels={levels} isFailed={isFailed} load={load} />
        <HotExchangeStrip goods={points.hotExchange} leadsToMall opensAnew />
      </MemberFavouriteGoods>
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
