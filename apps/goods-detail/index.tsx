import { NavigationContext } from '@react-navigation/native';
import { Component, type ContextType, createRef } from 'react';
import { Animated, AppState, type AppStateStatus, type ScrollView, StyleSheet, View } from 'react-native';
import type { Events } from '../../core/events';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import { requestPool } from '../../core/request/fetch';
import type { ScreenProps } from '../../core/routes';
import { StoreProvider } from '../../core/state/store';
import { storage } from '../../core/storage/storage';
import { GoodsDetailNav } from '../../tykit/biz/goods/detail/DetailNav';
import { GoodsDetailSkeleton } from '../../tykit/biz/goods/detail/GoodsDetailSkeleton';
import { buriedPoint } from '../../tykit/biz/statistics/recommendation';
import { BackToTop } from '../../tykit/list/BackToTop';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { Loading } from '../../tykit/page/Loading';
import { platformConst } from '../../tykit/platformConst';
import { BAR_HEIGHT, GoodsDetailBuyBar } from './components/BuyBar';
import { Choosers } from './components/Choosers';
import { Entrances, GoodsFacts, Steps, Suits } from './components/GoodsFacts';
import { Gallery, GoodsHead, SaleStrips } from './components/GoodsHead';
import { Description, Reviews, StoreScore } from './components/GoodsStory';
import { DeliveryPanels, OfferPanels, OtherPanels } from './components/Panels';
import { SharePanels } from './components/SharePanels';
import { GoodsDetailStore } from './store';

/** One SKU: what it is, what it costs, and how it can be bought. */
class GoodsDetail extends Component<ScreenProps<'GoodsDetail'>> {
  static override contextType = NavigationContext;
  store!: GoodsDetailStore;
  #offs: (() => void)[] = [];
  #isInFront = false;
  /** The SKU that the route named last. The buyer may have chosen another one since. */
  #opened = '';
  readonly #page = createRef<ScrollView>();
  readonly #scrollY = new Animated.Value(0);

  /** The buyer comes to the page, or back to it: then it is loaded again where it stands. */
  #enter = (): Promise<void> | undefined => {
    if (this.#isInFront) return undefined;
    this.#isInFront = true;
    if (this.#opened) requestPool.forget();
    const { skuId, pointsGoodsId, goodsId, type, recommendType } = this.props.route.params;
    if (type) this.store.changeBuriedPoints({ goodsId, type, recommendType });
    const isSame = this.#opened === String(skuId);
    this.#opened = String(skuId);
    const shown = isSame && this.store.state().get('skuId');
    return this.store.initData({ skuId: shown || skuId, pointsGoodsId, initFirst: true });
  };
  #leave = (): void => {
    this.#isInFront = false;
  };

  /** A film stops when nobody sees it. */
  #follow = async (state: AppStateStatus): Promise<void> => {
    if (state === 'background') msg.emit('swiper:closeVideo', false);
    const flag = await storage.get('changeSpecInfoFlag');
    await storage.remove('changeSpecInfoFlag');
    if (state === 'active' && flag === '1') await this.store.reload();
  };
  #refresh = ({ goodsId, type, recommendType }: Events['goodsDetails:refresh']): void => {
    if (type) this.store.changeBuriedPoints({ goodsId, type, recommendType });
  };
  /** Whoever comes back finds everything new anyway. */
  #inFront = (run: () => unknown) => (): void => {
    if (this.#isInFront) run();
  };

  override componentDidMount() {
    const navigation = this.context as ContextType<typeof NavigationContext>;
    const app = AppState.addEventListener('change', (state) => void this.#follow(state));
    this.#offs = [
      () => app.remove(),
      msg.on('goodsDetails:refresh', this.#refresh),
      msg.on('goodsDetails:backReload', (question) => void this.store.initData(question)),
      msg.on('goods_addr: refresh', this.#inFront(this.store.refresh_location)),
      msg.on('goods_addr: update', this.#inFront(this.store.update_location)),
      msg.on('purchaseNum:refresh', this.store.updatePurchaseCount),
    ];
    if (navigation) {
      this.#offs.push(navigation.addListener('focus', this.#enter), navigation.addListener('blur', this.#leave));
    }
    return this.#enter();
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
  }

  /** Tells the recommendation that led here what came of it. */
  #clickGoods = (eventType: number): void => {
    const { goodsId, type, recommendType } = this.props.route.params;
    const kept = this.store.state().get('buriedPointParams');
    const click = { eventType, goodsId, type, recommendType, ...kept };
    if (click.type) void buriedPoint(click);
  };
  #scrollToTop = (): void => this.#page.current?.scrollTo({ x: 0, y: 0, animated: true });

  override render() {
    const { loadingStatus, isFailed, isOpening, showVideo, menuList } = this.store.state().toObject();
    if (isFailed) {
      return (
        <View style={styles.screen}>
          <LoadFailed onRetry={() => void this.store.initData({ ...this.props.route.params, initFirst: true })} />
          <GoodsDetailNav />
        </View>
      );
    }
    return (
      <View style={styles.screen}>
        <View style={{ flex: 1 }}>
          <Animated.ScrollView
            ref={this.#page}
            scrollEventThrottle={16}
            onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: this.#scrollY } } }], {
              useNativeDriver: true,
            })}
            contentContainerStyle={styles.page}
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
          </Animated.ScrollView>
          <Animated.View style={{ transform: [{ translateX: this.#scrollY.interpolate(BELOW_THE_TOP) }] }}>
            <BackToTop onPress={this.#scrollToTop} />
          </Animated.View>
          {loadingStatus && <GoodsDetailSkeleton />}
          {isOpening && <Loading />}
          <GoodsDetailNav
            stickyScrollY={this.#scrollY}
            onMenu={menuList.length && !showVideo ? () => this.store.handClick(true) : undefined}
          />
        </View>
        <GoodsDetailBuyBar />
        <Choosers onAdd={this.#clickGoods} />
        <OfferPanels />
        <DeliveryPanels />
        <OtherPanels />
        <SharePanels />
      </View>
    );
  }
}

/** The way back to the top comes in when the pictures are out of sight. */
const BELOW_THE_TOP = {
  inputRange: [0, platformConst.screenWidth, platformConst.screenWidth + 60],
  outputRange: [80, 80, 0],
  extrapolate: 'clamp' as const,
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: look.ground },
  page: { gap: look.gap, paddingBottom: BAR_HEIGHT },
});

export default CacheDecorator()(StoreProvider(GoodsDetailStore)(GoodsDetail));
