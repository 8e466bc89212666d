import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '../../api/ask';
import type { ReturnOrderVO } from '../../api/records/returns';
import { succeeded, tipFailure } from '../../core/request/answer';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { Actor, Store, StoreProvider } from '../../core/state/store';
import { OrderSkuList } from '../../tykit/biz/orders/OrderSkuList';
import { GiftList } from '../../tykit/biz/price/GiftList';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';

type State = Required<Pick<ReturnOrderVO, 'returnItems' | 'returnGifts'>> & { loading: boolean };

class SkusActor extends Actor<State> {
  defaultState(): State {
    return { returnItems: [], returnGifts: [], loading: true };
  }
}

class SkusStore extends Store<State> {
  override bindActor() {
    return [new SkusActor()];
  }
  init = async (rid: string): Promise<void> => {
    const answer = await ask('POST /return/:rid', { rid });
    if (!succeeded(answer)) tipFailure(answer);
    const { returnItems = [], returnGifts = [] } = succeeded(answer) ? answer.context : {};
    this.set({ returnItems, returnGifts, loading: false });
  };
}

/** Everything that goes back with a return. */
class ReturnDetailSkus extends Component<ScreenProps<'ReturnDetailSkus'>> {
  store!: SkusStore;

  override componentDidMount() {
    return this.store.init(this.props.route.params.rid ?? '');
  }

  override render() {
    const { returnItems, returnGifts, loading } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <Header title="退货商品清单" barColor="dark-content" />
        {loading && <Loading />}
        <ScrollView>
          <OrderSkuList
            skus={returnItems.map(({ skuId, pic, skuName, specDetails, price, num, unit }) => ({
              id: skuId,
              img: pic,
              name: skuName,
              spec: specDetails,
              price,
              num,
              unit,
            }))}
          />
          <GiftList gifts={returnGifts} />
        </ScrollView>
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(SkusStore)(ReturnDetailSkus));
