import { cartMain } from '../constant';
import { CouponLayer } from './CouponLayer';
import { FreightLayer } from './FreightLayer';
import { GiftLayer } from './GiftLayer';
import { PreferentialLayer } from './PreferentialLayer';
import { PromotionModal } from './PromotionModal';
import { SpecLayer } from './SpecLayer';

/** The layer that is open over the cart. */
export function CartLayers() {
  const layer = cartMain.use((state) => state.layer);
  switch (layer?.kind) {
    case 'promotion':
      return <PromotionModal {...layer} />;
    case 'spec':
      return <SpecLayer {...layer} />;
    case 'coupon':
      return <CouponLayer {...layer} />;
    case 'gift':
      return <GiftLayer {...layer} />;
    case 'exchange':
      return <PreferentialLayer {...layer} />;
    case 'freight':
      return <FreightLayer {...layer} />;
    default:
      return null;
  }
}
