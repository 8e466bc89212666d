import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { figure } from '~/core/util/format';
import { CouponKindKey, CouponKindMenu } from '~/tykit/biz/coupon/CouponKinds';
import { inLines } from '~/tykit/biz/coupon/CouponPage';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { RuleExplanationModal } from '~/tykit/modal/RuleExplanationModal';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { MyCouponList } from './MyCouponList';
import { MyCouponStore } from './store';

const openCentre = () => msg.emit('router: goToNext', { routeName: 'CouponCenter' });

const MyCouponHeader = Relax<MyCouponStore>()(
  ['couponType', 'showDrapMenu', 'changeDrapMenu'],
  ({ relaxProps: { couponType, showDrapMenu, changeDrapMenu } }) => (
    <Header
      renderTitle={() => <CouponKindKey isTitle kind={couponType} isOpen={showDrapMenu} onPress={changeDrapMenu} />}
      renderRight={() => (
        <Tap label="领券中心" reach={8} onPress={openCentre} style={{ paddingRight: look.edge }}>
          <Text>领券中心</Text>
        </Tap>
      )}
    />
  ),
);

const MOST = 100;

const CouponCentreTipBar = Relax<MyCouponStore>()(['unReceiveCount'], ({ relaxProps: { unReceiveCount } }) => {
  if (!unReceiveCount) return null;
  const text = `您有${unReceiveCount > MOST ? `${MOST}+` : unReceiveCount}张待领取优惠券，请前往领券中心领取`;
  const color = theme.getThemeColor();
  return (
    <Tap label={text} onPress={openCentre} style={[styles.tip, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
      <Icon name="alert" size={14} color={color} />
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 12, color }}>
        {text}
      </Text>
      <Icon name="next" size={14} color={color} />
    </Tap>
  );
});

const MyCouponTabs = Relax<MyCouponStore>()(
  ['useStatus', 'unUseCount', 'usedCount', 'overDueCount', 'setUseStatus'],
  ({ relaxProps: { useStatus, unUseCount, usedCount, overDueCount, setUseStatus } }) => (
    <LineTabs
      tabs={[`未使用(${figure(unUseCount)})`, `已使用(${figure(usedCount)})`, `已过期(${figure(overDueCount)})`]}
      active={useStatus}
      onChange={setUseStatus}
    />
  ),
);

const CouponTypeMenu = Relax<MyCouponStore>()(
  ['couponType', 'showDrapMenu', 'setCouponType', 'changeDrapMenu'],
  ({ relaxProps: { couponType, showDrapMenu, setCouponType, changeDrapMenu } }) =>
    showDrapMenu ? <CouponKindMenu kind={couponType} onChoose={setCouponType} onClose={changeDrapMenu} /> : null,
);

const CouponDescModal = Relax<MyCouponStore>()(
  ['showHelp', 'couponDesc', 'changeHelp'],
  ({ relaxProps: { showHelp, couponDesc, changeHelp } }) => (
    <RuleExplanationModal
      fits
      visible={showHelp}
      title="使用说明"
      rule={inLines(couponDesc)}
      emptyText="暂无说明"
      onClose={changeHelp}
    />
  ),
);

/** The customer's coupons: unused, used and expired. */
class MyCoupon extends Component {
  store!: MyCouponStore;

  override componentDidMount() {
    return this.store.init();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <MyCouponHeader />
        <View style={{ flex: 1 }}>
          <CouponCentreTipBar />
          <MyCouponTabs />
          <MyCouponList />
          <CouponTypeMenu />
        </View>
        <CouponDescModal />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tip: { minHeight: 40, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 6 },
});

export default CacheDecorator()(StoreProvider(MyCouponStore)(MyCoupon));
