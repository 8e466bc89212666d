import { type ComponentType, useState } from 'react';
import { tip } from '~/core/msg';
import { ErrorBoundary } from '~/tykit/page/ErrorBoundary';
import { useFront } from '../navigation/front';
import { AddedToast } from './AddedToast';
import { AlertView } from './AlertView';
import { AtWork } from './AtWork';
import { lazyLayer } from './lazyLayer';
import { PermissionsTip } from './PermissionsTip';

/** A layer that belongs to the screen in front, and closes when another screen takes that place. */
const ofScreen = (Layer: ComponentType) => () => <Layer key={useFront()} />;

/** The layers over all screens, the lowest first. */
const layers = [
  ofScreen(lazyLayer('datePicker:show', async () => (await import('~/tykit/datePicker/DatePicker')).DatePicker)),
  lazyLayer('loginModal:toggleVisible', async () => (await import('~/apps/login-modal')).LoginModal),
  ofScreen(lazyLayer('store-close:visible', async () => (await import('~/tykit/biz/stores/StoreClose')).StoreClose)),
  lazyLayer('registerCouponVisible', async () => (await import('~/tykit/biz/coupon/RegisterCoupon')).RegisterCoupon),
  lazyLayer('upgrade-modal:visible', async () => (await import('~/tykit/biz/update/UpdateModal')).UpdateModal),
  lazyLayer(
    'privacy-policy-modal:visible',
    async () => (await import('./privacy/PrivacyPolicyModal')).PrivacyPolicyModal,
    { bars: true },
  ),
  lazyLayer('permission-modal:visible', async () => (await import('./PermissionModal')).PermissionModal),
  ofScreen(
    lazyLayer(
      'voice-input:visible',
      async () => (await import('~/tykit/biz/search/VoiceInputOverlay')).VoiceInputOverlay,
    ),
  ),
  PermissionsTip,
  AddedToast,
  ofScreen(AtWork),
  AlertView,
];

export function Overlays() {
  return (
    <>
      {layers.map((Layer, at) => (
        <Renewed key={at} Layer={Layer} />
      ))}
    </>
  );
}

/** Catches the error of a layer that fails to render, and mounts the layer anew for its next event. */
export function Renewed({ Layer }: { Layer: ComponentType }) {
  const [failures, setFailures] = useState(0);
  const renew = () => {
    setFailures(failures + 1);
    tip('系统繁忙，请稍后再试');
  };
  return (
    <ErrorBoundary key={failures} fallbackComponent={null} onError={renew}>
      <Layer />
    </ErrorBoundary>
  );
}
