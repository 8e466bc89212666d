import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { PayPasswordDialog } from '~/tykit/biz/money/PayPasswordDialog';
import { FormScroll } from '~/tykit/form/FormScroll';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { PointsOrderAddressCard } from './components/PointsOrderAddressCard';
import { PointsOrderBody } from './components/PointsOrderBody';
import { PointsOrderSubmitBar } from './components/PointsOrderSubmitBar';
import { PointsOrderConfirmStore } from './store';

/** Goods that are about to be had for points. */
class PointsOrderConfirm extends Component<ScreenProps<'PointsOrderConfirm'>> {
  store!: PointsOrderConfirmStore;

  override componentDidMount() {
    const { params: wanted = { pointsGoodsId: '', num: 0 } } = this.props.route.params;
    return this.store.start(wanted);
  }

  #back = () => {
    const { skuId, goodsInfoId = skuId, pointsGoodsId } = this.props.route.params;
    if (skuId && goodsInfoId)
      msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId, pointsGoodsId });
    else msg.emit('router: back');
  };

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="确认积分订单" onLeftMenuPress={this.#back} />
        <RenewOnReturn run={this.store.confirmInit} />
        <Content />
        <Password />
      </View>
    );
  }
}

const Content = Relax<PointsOrderConfirmStore>()(
  ['store', 'isFailed', 'isVirtualGoods', 'confirmInit'],
  ({ relaxProps: { store, isFailed, isVirtualGoods, confirmInit } }) => {
    if (isFailed) return <LoadFailed onRetry={() => void confirmInit()} />;
    if (!store) return <Loading />;
    return (
      <>
        <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
          {!isVirtualGoods && <PointsOrderAddressCard />}
          <PointsOrderBody />
        </FormScroll>
        <PointsOrderSubmitBar />
      </>
    );
  },
);

const Password = Relax<PointsOrderConfirmStore>()(
  ['visible', 'showPassword', 'submit'],
  ({ relaxProps: { visible, showPassword, submit } }) => (
    <PayPasswordDialog visible={visible} onCancel={() => showPassword(false)} onConfirmed={() => void submit()} />
  ),
);

export default CacheDecorator()(StoreProvider(PointsOrderConfirmStore)(PointsOrderConfirm));
