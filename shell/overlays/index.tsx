import { AddedToast } from './AddedToast';
import { AlertView } from './AlertView';
import { lazyLayer } from './lazyLayer';

/** What lies over all screens, the lowest first. */
const layers = [
  lazyLayer('datePicker:show', async () => (await import('../../tykit/datePicker/DatePicker')).DatePicker),
  lazyLayer('loginModal:toggleVisible', async () => (await import('../../apps/login-modal')).LoginModal),
  lazyLayer('store-close:visible', async () => (await import('../../tykit/biz/stores/StoreClose')).StoreClose),
  lazyLayer(
    'registerCouponVisible',
    async () => (await import('../../tykit/biz/coupon/RegisterCoupon')).RegisterCoupon,
  ),
  lazyLayer('upgrade-modal:visible', async () => (await import('../../tykit/biz/update/UpdateModal')).UpdateModal),
  lazyLayer(
    'privacy-policy-modal:visible',
    async () => (await import('./privacy/PrivacyPolicyModal')).PrivacyPolicyModal,
  ),
  lazyLayer('permission-modal:visible', async () => (await import('./PermissionModal')).PermissionModal),
  lazyLayer(
    'voice-input:visible',
    async () => (await import('../../tykit/biz/search/VoiceInputOverlay')).VoiceInputOverlay,
  ),
  AddedToast,
  AlertView,
];

export function Overlays() {
  return (
    <>
      {layers.map((Layer, at) => (
        <Layer key={at} />
      ))}
    </>
  );
}
