import { Relax } from '~/core/state/store';
import { CustomerServicePanel } from '~/tykit/biz/pages/CustomerServicePanel';
import { Modal } from '~/tykit/modal/Modal';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { GoodsDetailCouponPopup } from '../detail/CouponPopup';
import { GoodsDetailPromotionPopup } from '../detail/PromotionPopup';
import { HoverNavMenu } from '../HoverNavMenu';
import type { GoodsPageStore } from './store';

/** The panels for promotions and for coupons. */
const OfferPanels = Relax<GoodsPageStore>()(
  [
    'show',
    'goods',
    'goodsInfo',
    'goodsInfos',
    'store',
    'levelList',
    'giftList',
    'preferentialLevelList',
    'preferentialList',
    'fullCouponLevelList',
    'fullCouponList',
    'couponShow',
    'couponInfos',
    'closeModal',
    'changeCoupon',
    'receiveCoupon',
  ],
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

/** The panels for customer service, for the menu, and for pictures of reviews. */
const OtherPanels = Relax<GoodsPageStore>()(
  [
    'store',
    'showCustomerPanel',
    'bossContactPhone',
    'onlineFlag',
    'isMenuBoxFlag',
    'menuList',
    'findBigImage',
    'bigImgList',
    'bigImgIndex',
    'changeShowCustomerPanel',
    'handClick',
    'closeBigPicture',
  ],
  ({ relaxProps: { store, bossContactPhone, closeBigPicture, ...page } }) => (
    <>
      {page.showCustomerPanel && (
        <CustomerServicePanel
          storePhone={store.supplierContactPhone}
          mallPhone={bossContactPhone}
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

/** The panels that every page of goods can open. */
export const PagePanels = () => (
  <>
    <OfferPanels />
    <OtherPanels />
  </>
);
