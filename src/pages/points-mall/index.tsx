import { useEffect } from 'react';
import { View } from 'react-native';
import { PopupModal } from '~/tykit/biz/adverts/PopupModal';
import { usePopups } from '~/tykit/biz/adverts/usePopups';
import { IntegralFooter } from '~/tykit/biz/points/PointsTabs';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { changeLayer, load } from './actions';
import { PointsMallList } from './components/PointsMallList';
import { pointsMallMain } from './constant';

/** The points mall: goods and coupons for points. */
export default function PointsMall() {
  const popups = usePopups('integralMall');
  useEffect(() => {
    void load();
    return pointsMallMain.clean;
  }, []);
  useReturn(load);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="积分商城" changeColor />
      <PointsMallList />
      <IntegralFooter currTab="积分商城" />
      <Rules />
      <PopupModal {...popups} />
    </View>
  );
}

function Rules() {
  const { layerVisible, pointsRule } = pointsMallMain.use();
  return (
    <RuleExplanationModal
      visible={layerVisible}
      title="积分规则说明"
      rule={pointsRule}
      emptyText="暂无积分规则"
      onClose={changeLayer}
    />
  );
}
