import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { PointsDetailList } from './components/PointsDetailList';
import { PointsListHeader } from './components/PointsListHeader';
import { PointsListStore } from './store';

const PointsRule = Relax<PointsListStore>()(
  ['layerVisible', 'pointsRule', 'changeLayer'],
  ({ relaxProps: { layerVisible, pointsRule, changeLayer } }) => (
    <RuleExplanationModal visible={layerVisible} title="积分规则说明" rule={pointsRule} onClose={changeLayer} />
  ),
);

/** My points: the balance, what is about to expire, and the history. */
class PointsList extends Component {
  store!: PointsListStore;

  override componentDidMount() {
    return this.store.init();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="我的积分" />
        <RenewOnReturn run={this.store.init} />
        {this.store.state().get('loadingStatus') && <Loading />}
        <PointsListHeader />
        <PointsDetailList />
        <PointsRule />
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(PointsListStore)(PointsList));
