import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { FormScroll } from '~/tykit/form/FormScroll';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { offerFor } from '../rules/offer';
import { Lines } from './Lines';
import { ReturnTypeChooser } from './ReturnTypeChooser';
import { FirstStepStore } from './store';

type Props = ScreenProps<'ReturnFirstStep'>;

/** What goes back, and whether the goods do or only the money. */
class FirstStep extends Component<Props> {
  store!: FirstStepStore;

  /** Whoever comes back after an application finds what is left. */
  #load = () => this.store.init(this.props.route.params.tid ?? '', this.props.route.params.skuId);

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={offerFor(this.store.state().get('skus')).title} />
        <LoadedPart load={this.#load}>{() => <Body />}</LoadedPart>
      </View>
    );
  }
}

const Body = Relax<FirstStepStore>()(
  ['loading', 'order', 'skus', 'skuId'],
  ({ relaxProps: { loading, order, skus, skuId } }) => {
    if (!skus.length) return <TYEmpty emptyImg="goods" desc="订单已没有可退商品" />;
    const { canRefund, canReturn, isAllJd } = offerFor(skus);
    // Goods of JD go back one order at a time, and goods from abroad by customer service.
    const isOffered = !order.crossBorderFlag && (!isAllJd || skuId);
    return (
      <View style={{ flex: 1 }}>
        {loading && <Loading />}
        <FormScroll contentContainerStyle={{ paddingBottom: 24 }}>
          <Lines />
          {isOffered && <ReturnTypeChooser canRefund={canRefund} canReturn={canReturn} />}
        </FormScroll>
      </View>
    );
  },
);

export default CacheDecorator()(StoreProvider(FirstStepStore)(FirstStep));
