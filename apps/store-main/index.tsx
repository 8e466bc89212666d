import { Component } from 'react';
import { View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { InFront } from '~/core/events/router';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { useChooser } from '~/tykit/biz/choose/useChooser';
import { RegisterCoupon } from '~/tykit/biz/coupon/RegisterCoupon';
import { HoverNavMenu } from '~/tykit/biz/goods/HoverNavMenu';
import { GoodsListShareMenu } from '~/tykit/biz/listing/GoodsListShareMenu';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { answerPage } from '~/tykit/biz/pages/pageMessages';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { SEARCH_BAR_HEIGHT } from '~/tykit/page/SearchBar';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { homeOf } from './builtHome';
import { StoreBar } from './components/StoreBar';
import { StoreMainHeader } from './components/StoreMainHeader';
import { StoreShelf } from './components/StoreShelf';
import { StoreMainStore } from './store';

const StoreHome = Relax<StoreMainStore, { storeId: Id }>()(
  ['showVexoBox', 'isMenuBoxFlag', 'menuList', 'handClick', 'init'],
  ({ storeId, relaxProps: { showVexoBox, isMenuBoxFlag, menuList, handClick, init } }) => {
    const { choose, chooser, isOpening } = useChooser();
    const search = () => msg.emit('router: goToNext', { routeName: 'StoreSearch', storeId });
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <StoreMainHeader search={search} />
        <View style={{ flex: 1 }}>
          {showVexoBox === undefined && <GoodsGridSkeleton />}
          {showVexoBox && (
            <PageFrame showsLoading source={homeOf(storeId)} onMessage={answerPage} style={{ flex: 1 }} />
          )}
          {showVexoBox === false && <StoreShelf choose={choose} onRetry={() => void init(storeId)} />}
        </View>
        <StoreBar storeId={storeId} />
        <GoodsListShareMenu />
        {chooser}
        {isMenuBoxFlag && menuList && (
          <HoverNavMenu menuList={menuList} changeShow={handClick} style={{ top: SEARCH_BAR_HEIGHT + 4 }} />
        )}
        {isOpening && <Loading />}
        <RegisterCoupon event="enterStoreCouponVisible" />
      </View>
    );
  },
);

/** The home of one store. */
class StoreMain extends Component<ScreenProps<'StoreMain'>> {
  store!: StoreMainStore;

  /** The address of the screen may lack the store. */
  get #storeId(): Id {
    return this.props.route.params.storeId ?? '';
  }
  #load = () => this.store.init(this.#storeId);
  /** Loads the page again for another customer, or if the store has failed to load. */
  #renew = ({ isAnother }: InFront) => {
    if (!isAnother && this.store.state().get('store').storeId !== undefined) return;
    this.store.changeCustomer();
    void this.#load();
  };

  override componentDidMount() {
    return this.#load();
  }

  override render() {
    return (
      <>
        <RenewOnReturn run={this.#renew} />
        <StoreHome storeId={this.#storeId} />
      </>
    );
  }
}

export default CacheDecorator()(StoreProvider(StoreMainStore)(StoreMain));
