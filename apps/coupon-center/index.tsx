import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { CouponKindKey, CouponKindMenu } from '~/tykit/biz/coupon/CouponKinds';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { CouponCateMask, CouponCateTabs } from './components/CouponCateTabs';
import { CouponCenterList } from './components/CouponCenterList';
import { CouponCenterStore } from './store';

const CouponCenterHeader = Relax<CouponCenterStore>()(
  ['couponType', 'showDrapMenu', 'changeDrapMenu'],
  ({ relaxProps: { couponType, showDrapMenu, changeDrapMenu } }) => (
    <Header
      title="领券中心"
      renderRight={() => (
        <View style={{ paddingRight: look.edge }}>
          <CouponKindKey kind={couponType} isOpen={showDrapMenu} onPress={changeDrapMenu} />
        </View>
      )}
    />
  ),
);

const CouponCenterBody = Relax<CouponCenterStore>()(
  ['initialEnd', 'isFailed', 'couponType', 'showDrapMenu', 'showCateMask', 'setCouponType', 'changeDrapMenu', 'init'],
  ({ relaxProps: { initialEnd, isFailed, couponType, showDrapMenu, showCateMask, ...store } }) => {
    if (!initialEnd) return isFailed ? <LoadFailed onRetry={store.init} /> : <Loading />;
    return (
      <View style={{ flex: 1 }}>
        <CouponCateTabs />
        <View style={{ flex: 1 }}>
          <CouponCenterList />
          {showCateMask && <CouponCateMask />}
        </View>
        {showDrapMenu && (
          <CouponKindMenu kind={couponType} onChoose={store.setCouponType} onClose={store.changeDrapMenu} />
        )}
      </View>
    );
  },
);

/** Coupons that can be taken now. */
class CouponCenter extends Component {
  store!: CouponCenterStore;

  override componentDidMount() {
    return this.store.init();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <CouponCenterHeader />
        <CouponCenterBody />
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(CouponCenterStore)(CouponCenter));
