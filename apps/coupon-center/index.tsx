import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { CouponKindKey, CouponKindMenu } from '~/tykit/biz/coupon/CouponKinds';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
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
  ['couponType', 'showDrapMenu', 'showCateMask', 'setCouponType', 'changeDrapMenu'],
  ({ relaxProps: { couponType, showDrapMenu, showCateMask, setCouponType, changeDrapMenu } }) => (
    <View style={{ flex: 1 }}>
      <CouponCateTabs />
      <View style={{ flex: 1 }}>
        <CouponCenterList />
        {showCateMask && <CouponCateMask />}
      </View>
      {showDrapMenu && <CouponKindMenu kind={couponType} onChoose={setCouponType} onClose={changeDrapMenu} />}
    </View>
  ),
);

/** Coupons that can be taken now. */
class CouponCenter extends Component {
  store!: CouponCenterStore;

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <CouponCenterHeader />
        <LoadedPart load={this.store.init}>{() => <CouponCenterBody />}</LoadedPart>
      </View>
    );
  }
}

export default CacheDecorator()(StoreProvider(CouponCenterStore)(CouponCenter));
