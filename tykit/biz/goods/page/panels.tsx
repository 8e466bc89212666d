import { Relax } from '~/core/state/store';
import { CustomerServicePanel } from '~/tykit/biz/pages/CustomerServicePanel';
import { Modal } from '~/tykit/modal/Modal';
import { ImagesViewer } from '~/uilib/components/images-viewer';
import { GoodsDetailCouponPopup } from '../detail/CouponPopup';
import { GoodsDetailPromotionPopup } from '../detail/PromotionPopup';
import { HoverNavMenu } from '../HoverNavMenu';
import type { GoodsPageStore } from './store';

/** The promotions, and the coupons that can be taken. */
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

/** The ways to customer service, the menu, and pictures of reviews. */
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

/** What every page of goods opens over itself. */
export const PagePanels = () => (
  <>
    <OfferPanels />
    <OtherPanels />
  </>
);
