import { noop, Relax } from '../../../core/state/store';
import { GoodsDetailCouponPopup } from '../../../tykit/biz/goods/detail/CouponPopup';
import { CustomerServicePanel } from '../../../tykit/biz/goods/detail/CustomerServicePanel';
import { FreightRuleModal } from '../../../tykit/biz/goods/detail/FreightRow';
import { NoStockAddressModal } from '../../../tykit/biz/goods/detail/NoStockAddressModal';
import { GoodsDetailPromotionPopup } from '../../../tykit/biz/goods/detail/PromotionPopup';
import { RestrictedSaleModal } from '../../../tykit/biz/goods/detail/RestrictedSale';
import { HoverNavMenu } from '../../../tykit/biz/goods/HoverNavMenu';
import { Modal } from '../../../tykit/modal/Modal';
import { RuleExplanationModal } from '../../../tykit/modal/RuleExplanationModal';
import { ImagesViewer } from '../../../uilib/components/images-viewer';
import type { GoodsDetailStore } from '../store';

/** The promotions, and the coupons that can be taken. */
export const OfferPanels = Relax<GoodsDetailStore>()(
  {
    show: 'show',
    goods: 'goods',
    goodsInfo: 'goodsInfo',
    goodsInfos: 'goodsInfos',
    store: 'store',
    levelList: 'levelList',
    giftList: 'giftList',
    preferentialLevelList: 'preferentialLevelList',
    preferentialList: 'preferentialList',
    fullCouponLevelList: 'fullCouponLevelList',
    fullCouponList: 'fullCouponList',
    couponShow: 'couponShow',
    couponInfos: 'couponInfos',
    closeModal: noop,
    changeCoupon: noop,
    receiveCoupon: noop,
  },
  ({ relaxProps: { show, store, couponShow, couponInfos, closeModal, changeCoupon, receiveCoupon, ...offers } }) => (
    <>
      {show && <GoodsDetailPromotionPopup {...offers} visible storeName={store.storeName} onClose={closeModal} />}
      {couponShow && (
        <GoodsDetailCouponPopup
          visible
          coupons={couponInfos}
          onTake={receiveCoupon}
          onClose={() => void changeCoupon()}
        />
      )}
    </>
  ),
);

/** More about where the goods can go, what that costs, and who may buy them. */
export const DeliveryPanels = Relax<GoodsDetailStore>()(
  {
    goodsInfo: 'goodsInfo',
    defaultAddr: 'defaultAddr',
    addressList: 'addressList',
    showNoStockAddressVisible: 'showNoStockAddressVisible',
    isFreightShow: 'isFreightShow',
    freightInfo: 'freightInfo',
    showTipsVisible: 'showTipsVisible',
    showTipsText: 'showTipsText',
    chooseAddress: noop,
    changeNoStockAddressVisible: noop,
    changeFreight: noop,
    changeShowTipsVisible: noop,
  },
  ({ relaxProps }) => {
    const { goodsInfo, showTipsText, ...page } = relaxProps;
    if (!goodsInfo) return null;
    return (
      <>
        {page.showNoStockAddressVisible && (
          <NoStockAddressModal
            visible
            goodsInfo={goodsInfo}
            defaultAddr={page.defaultAddr}
            addressList={page.addressList}
            onChoose={(address) => void page.chooseAddress(address)}
            onClose={() => void page.changeNoStockAddressVisible(false)}
          />
        )}
        {page.isFreightShow && (
          <FreightRuleModal
            visible
            freight={page.freightInfo}
            sku={goodsInfo}
            onClose={() => page.changeFreight(false)}
          />
        )}
        {page.showTipsVisible && (
          <RestrictedSaleModal visible text={showTipsText} onClose={() => page.changeShowTipsVisible(false)} />
        )}
      </>
    );
  },
);

/** The rules of sales, the ways to customer service, the menu, and pictures of reviews. */
export const OtherPanels = Relax<GoodsDetailStore>()(
  {
    ruleContent: 'ruleContent',
    appointmentRuleVisible: 'appointmentRuleVisible',
    preSaleRuleVisible: 'preSaleRuleVisible',
    store: 'store',
    showCustomerPanel: 'showCustomerPanel',
    bossContactPhone: 'bossContactPhone',
    onlineFlag: 'onlineFlag',
    isMenuBoxFlag: 'isMenuBoxFlag',
    menuList: 'menuList',
    findBigImage: 'findBigImage',
    bigImgList: 'bigImgList',
    bigImgIndex: 'bigImgIndex',
    changeAppointmentRuleVisible: noop,
    changePreSaleRuleVisible: noop,
    changeShowCustomerPanel: noop,
    handClick: noop,
    closeBigPicture: noop,
  },
  ({ relaxProps: { ruleContent, store, bossContactPhone, closeBigPicture, ...page } }) => (
    <>
      <RuleExplanationModal
        visible={page.appointmentRuleVisible}
        title="预约规则说明"
        rule={ruleContent[0]?.content}
        onClose={page.changeAppointmentRuleVisible}
      />
      <RuleExplanationModal
        visible={page.preSaleRuleVisible}
        title="预售规则说明"
        rule={ruleContent[1]?.content}
        onClose={page.changePreSaleRuleVisible}
      />
      {page.showCustomerPanel && (
        <CustomerServicePanel
          supplierContactPhone={store.supplierContactPhone}
          bossContactPhone={bossContactPhone}
          isOnline={page.onlineFlag === 'true'}
          onClose={() => page.changeShowCustomerPanel(false)}
        />
      )}
      {page.isMenuBoxFlag && <HoverNavMenu menuList={page.menuList} changeShow={page.handClick} />}
      {page.findBigImage && (
        <Modal onRequestClose={closeBigPicture}>
          <ImagesViewer images={page.bigImgList} current={page.bigImgIndex} onCancel={closeBigPicture} />
        </Modal>
      )}
    </>
  ),
);
