import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType, memo } from 'react';
import { View } from 'react-native';
import type { Events } from '~/core/events';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { GoodsPage } from '~/tykit/biz/goods/page/GoodsPage';
import { Gallery, Suits } from '~/tykit/biz/goods/page/rows';
import { Description, Reviews, StoreScore } from '~/tykit/biz/goods/page/Story';
import { buriedPoint } from '~/tykit/biz/statistics/recommendation';
import { Loading } from '~/tykit/page/Loading';
import { GoodsDetailBuyBar } from './components/BuyBar';
import { Choosers } from './components/Choosers';
import { Entrances, GoodsFacts, Steps } from './components/GoodsFacts';
import { GoodsHead, SaleStrips } from './components/GoodsHead';
import { DeliveryPanels, GoodsSharing, RulePanels } from './components/Panels';
import { GoodsDetailStore } from './store';

/** The page of one SKU, with its price and the ways to buy it. */
class GoodsDetail extends Component<ScreenProps<'GoodsDetail'>> {
  static override contextType = NavigationContext;
  store!: GoodsDetailStore;
  #offs: (() => void)[] = [];

  #refresh = ({ goodsId, type, recommendType }: Events['goodsDetails:refresh']): void => {
    if (type) this.store.changeBuriedPoints({ goodsId, type, recommendType });
  };

  override componentDidMount() {
    this.#refresh(this.props.route.params);
    this.#offs = [
      this.store.followRoute(this.context as ContextType<typeof NavigationContext>, () => this.props.route.params),
      msg.on('goodsDetails:refresh', this.store.inFront(this.#refresh)),
      msg.on('goodsDetails:backReload', this.store.inFront(this.store.backReload)),
    ];
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
  }

  /** Reports the buyer's step to the recommendation that led him here. */
  #clickGoods = (eventType: number): void => {
    const { goodsId, type, recommendType } = this.props.route.params;
    const recommendation = this.store.state().get('buriedPointParams');
    const click = { eventType, goodsId, type, recommendType, ...recommendation };
    if (click.type) void buriedPoint(click);
  };

  override render() {
    return <Goods onClick={this.#clickGoods} />;
  }
}

/** Has no props that change: each part is drawn again only when its own values in the store change. */
const Goods = memo(function Goods({ onClick }: { onClick: (eventType: number) => void }) {
  return (
    <GoodsPage
      bar={<GoodsDetailBuyBar />}
      over={
        <>
          <Choosers onAdd={onClick} />
          <DeliveryPanels />
          <RulePanels />
          <GoodsSharing />
          <Opening />
        </>
      }
    >
      <View>
        <Gallery />
        <SaleStrips />
        <GoodsHead />
      </View>
      <Entrances />
      <Steps />
      <GoodsFacts />
      <Suits />
      <Reviews />
      <StoreScore />
      <Description />
    </GoodsPage>
  );
});

const Opening = Relax<GoodsDetailStore>()(['isOpening'], ({ relaxProps: { isOpening } }) => isOpening && <Loading />);

export default CacheDecorator()(StoreProvider(GoodsDetailStore)(GoodsDetail));
