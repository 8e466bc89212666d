import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { alertFailure } from '~/core/request/answer';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { PayPasswordDialog } from '~/tykit/biz/money/PayPasswordDialog';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { AmountBar } from '~/tykit/buttons/AmountBar';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { PointsOrderAddressCard } from './components/PointsOrderAddressCard';
import { PointsOrderBody } from './components/PointsOrderBody';
import { PointsOrderConfirmStore, toMall } from './store';

/** The checkout of goods for points. */
class PointsOrderConfirm extends Component<ScreenProps<'PointsOrderConfirm'>> {
  store!: PointsOrderConfirmStore;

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
        <LoadedPart
          load={() => this.store.confirmInit(this.props.route.params)}
          refused={(answer) => alertFailure(answer, toMall)}
        >
          {() => <Content />}
        </LoadedPart>
        <Password />
      </View>
    );
  }
}

const Content = Relax<PointsOrderConfirmStore>()(
  ['isVirtualGoods', 'totalPoints', 'checkPassword'],
  ({ relaxProps: { isVirtualGoods, totalPoints, checkPassword } }) => (
    <>
      <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>
        {!isVirtualGoods && <PointsOrderAddressCard />}
        <PointsOrderBody />
      </FormScroll>
      <AmountBar onSubmit={checkPassword}>
        <Text>订单金额：</Text>
        <PointsText points={totalPoints} size={20} />
      </AmountBar>
    </>
  ),
);

const Password = Relax<PointsOrderConfirmStore>()(
  ['visible', 'showPassword', 'submit'],
  ({ relaxProps: { visible, showPassword, submit } }) => (
    <PayPasswordDialog visible={visible} onCancel={() => showPassword(false)} onConfirmed={() => void submit()} />
  ),
);

export default CacheDecorator()(StoreProvider(PointsOrderConfirmStore)(PointsOrderConfirm));
