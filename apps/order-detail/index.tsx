import { Component } from 'react';
import { View } from 'react-native';
import { ThirdPlatformType } from '~/api/records/goods';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { FetchedBy } from '~/tykit/biz/orders/FetchedBy';
import { leadToOrders } from '~/tykit/biz/orders/leadToOrders';
import { PickupCodeCard } from '~/tykit/biz/orders/PickupCodeCard';
import { PickupLocation } from '~/tykit/biz/orders/PickupLocation';
import { hasCode, isVirtual } from '~/tykit/biz/orders/states';
import { CustomerServicePanel } from '~/tykit/biz/pages/CustomerServicePanel';
import { cards } from '~/tykit/cards';
import { FormScroll } from '~/tykit/form/FormScroll';
import { ImgPreview } from '~/tykit/image/ImgPreview';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HintBar } from '~/tykit/page/HintBar';
import { Loading } from '~/tykit/page/Loading';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Amounts } from './components/Amounts';
import { ConsigneeInfo } from './components/ConsigneeInfo';
import { Facts } from './components/Facts';
import { OrderDetailPart } from './components/OrderDetailPart';
import { OrderGoodsSection } from './components/OrderGoodsSection';
import { OrderOperationBar } from './components/OrderOperationBar';
import { TailChoices } from './components/TailChoices';
import { OrderDetailStore } from './store';

/** One order, with all its actions. */
class OrderDetail extends Component<ScreenProps<'OrderDetail'>> {
  store!: OrderDetailStore;

  /** Runs at each return: the cashier, a return, another address or a choice of coupons may have changed the order. */
  #load = () => this.store.init(this.props.route.params.oId, Boolean(this.props.route.params.communityOrder));
  override componentWillUnmount() {
    this.store.leave();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="订单详情" />
        <LoadedPart load={this.#load} refused={leadToOrders}>
          {() => <Body />}
        </LoadedPart>
        <CustomerService />
        <AnnexMask />
      </View>
    );
  }
}

/** The contacts for questions about the order. */
const CustomerService = Relax<OrderDetailStore>()(
  ['showCustomerPanel', 'detail', 'bossContactPhone', 'onlineFlag', 'changeShowCustomerPanel'],
  ({ relaxProps: { showCustomerPanel, detail, bossContactPhone, onlineFlag, changeShowCustomerPanel } }) =>
    showCustomerPanel && (
      <CustomerServicePanel
        isOnline={onlineFlag}
        storePhone={detail?.supplier?.contactMobile}
        mallPhone={bossContactPhone}
        onClose={() => changeShowCustomerPanel(false)}
      />
    ),
);

const Body = Relax<OrderDetailStore>()(
  ['detail', 'distance', 'communityOrder', { loading: 'loadingVisible' }],
  ({ relaxProps: { detail, loading, distance, communityOrder } }) => {
    if (!detail) return null;
    const { writeOffInfo, orderTag, tradeItems, pickupFlag, pickSettingInfo } = detail;
    const isFromSupplier = tradeItems.some(({ thirdPlatformType }) => thirdPlatformType === ThirdPlatformType.OTHER);
    return (
      <View style={{ flex: 1 }}>
        <FormScroll showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: look.edge }}>
          {isFromSupplier && <HintBar text="订单包含需要向供应商采购的商品，若采购失败则自动退款" />}
          <OrderDetailPart />
          {hasCode(detail) && !communityOrder && (
            <View style={{ marginHorizontal: look.edge, marginTop: look.gap }}>
              <PickupCodeCard text={writeOffInfo?.writeOffCode} isVirtualFlag={orderTag?.virtualFlag} />
            </View>
          )}
          {pickupFlag && <PickupLocation pickSettingInfoVo={pickSettingInfo} distance={distance} />}
          {communityOrder ? (
            <View style={cards.card}>
              <FetchedBy consignee={detail.consignee} />
            </View>
          ) : (
            !isVirtual(detail) && <ConsigneeInfo />
          )}
          <OrderGoodsSection />
          <TailChoices />
          <Amounts />
          <Facts />
        </FormScroll>
        <OrderOperationBar />
        {loading && <Loading />}
      </View>
    );
  },
);

/** The attached pictures over the whole screen. */
const AnnexMask = Relax<OrderDetailStore>()(
  ['annexMaskShow', 'sortEnclosures', 'changeAnnexMask'],
  ({ relaxProps: { annexMaskShow, sortEnclosures, changeAnnexMask } }) =>
    annexMaskShow ? <ImgPreview data={sortEnclosures} changeAnnexMask={() => changeAnnexMask()} /> : null,
);

export default CacheDecorator()(StoreProvider(OrderDetailStore)(OrderDetail));
