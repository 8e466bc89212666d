import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { FormScroll } from '~/tykit/form/FormScroll';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { offerFor } from '../rules/offer';
import { Lines } from './Lines';
import { FirstStepStore } from './store';
import { TypeChooser } from './TypeChooser';

type Props = ScreenProps<'ReturnFirstStep'>;

/** What goes back, and whether the goods do or only the money. */
class FirstStep extends Component<Props> {
  store!: FirstStepStore;
  #off = noop;

  #load = () => this.store.init(this.props.route.params.tid ?? '', this.props.route.params.skuId);
  override componentDidMount() {
    // Whoever comes back after an application finds what is left.
    this.#off = msg.on('goods-detail:msg', () => void this.#load());
    return this.#load();
  }
  override componentWillUnmount() {
    this.#off();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={offerFor(this.store.state().get('skus')).title} />
        <Body onRetry={() => void this.#load()} />
      </View>
    );
  }
}

const Body = Relax<FirstStepStore, { onRetry: () => void }>()(
  ['loading', 'isLoaded', 'failure', 'order', 'skus', 'skuId'],
  ({ onRetry, relaxProps: { loading, isLoaded, failure, order, skus, skuId } }) => {
    if (!isLoaded) return <Loading />;
    if (failure) return <TYEmpty desc={failure} />;
    if (failure !== undefined) return <LoadFailed onRetry={onRetry} />;
    if (!skus.length) return <TYEmpty emptyImg="goods" desc="订单已没有可退商品" />;
    const { canRefund, canReturn, isAllJd } = offerFor(skus);
    // Goods of JD go back one order at a time, and goods from abroad by customer service.
    const isOffered = !order.crossBorderFlag && (!isAllJd || skuId);
    return (
      <View style={{ flex: 1 }}>
        {loading && <Loading />}
        <FormScroll contentContainerStyle={{ paddingBottom: 24 }}>
          <Lines />
          {isOffered && <TypeChooser canRefund={canRefund} canReturn={canReturn} />}
        </FormScroll>
      </View>
    );
  },
);

export default CacheDecorator()(StoreProvider(FirstStepStore)(FirstStep));
