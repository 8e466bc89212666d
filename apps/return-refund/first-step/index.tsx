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

/** The first step of a return: the goods, and whether they go back or only the money does. */
class FirstStep extends Component<Props> {
  store!: FirstStepStore;

  /** Runs at each return: after an application only the remaining goods can be chosen. */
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
    // JD's goods need an application for each of its orders, and goods from abroad go back through customer service.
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
