import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { look } from '~/tykit/look';
import { TYLoadingMask } from '~/tykit/page/LoadingMask';
import { useReturn } from '~/tykit/page/onReturn';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { closeLayer, dropAwaited } from './actions/layers';
import { init, isTelling } from './actions/load';
import { CartAdvertPopup } from './components/CartAdvertPopup';
import { CartBody } from './components/CartBody';
import { CartFilter } from './components/CartFilter';
import { CartFooter } from './components/CartFooter';
import { CartLayers } from './components/CartLayers';
import { DiscountPanel } from './components/DiscountPanel';
import { CartHeader } from './components/Header';
import { cartMain, change } from './constant';

const load = () => void init();

/** Reloads the cart when another screen changes it, or after a login. */
function followCart(): () => void {
  const renew = () => {
    if (!isTelling()) load();
  };
  const offs = [msg.on('purchaseNum:refresh', renew), msg.on('purchase:refresh', renew)];
  return () => {
    for (const off of offs) off();
  };
}

/** The cart. It opens as a tab and as a screen of its own. */
export default function PurchaseOrder({ route }: ScreenProps<'PurchaseOrder' | 'PurchaseOrderWithoutBottom'>) {
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isDetailOpen, setDetailOpen] = useState(false);
  const hasBack = route.name === 'PurchaseOrderWithoutBottom';

  useEffect(() => {
    // Another cart screen may have been left in edit mode, and both share this state.
    change({ isEdit: false });
    load();
    return closeLayer;
  }, []);
  useReturn(load);

  return (
    <HeldWhileSettling>
      <View style={{ flex: 1 }}>
        <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
          <CartHeader hasBack={hasBack} />
        </View>
        <CartBody />
        {isDetailOpen && <DiscountPanel onClose={() => setDetailOpen(false)} />}
      </View>
      <CartFooter isLowest={hasBack} isDetailOpen={isDetailOpen} onDetail={() => setDetailOpen(!isDetailOpen)} />
      <OnlyInFront>
        <CartFilter top={headerHeight} />
        <CartLayers />
      </OnlyInFront>
      <CartAdvertPopup />
    </HeldWhileSettling>
  );
}

// A component of its own, so that the loading mask appears without drawing the cart again.

function HeldWhileSettling({ children }: { children: ReactNode }) {
  const isSettling = cartMain.use((state) => state.isSettling);
  return (
    <View pointerEvents={isSettling ? 'none' : 'auto'} style={{ flex: 1, backgroundColor: look.ground }}>
      <TYLoadingMask isTYLoading={isSettling} />
      {children}
    </View>
  );
}

/** Two carts can be open, as a tab and as a screen over it. Only the front one shows layers and follows changes. */
function OnlyInFront({ children }: { children: ReactNode }) {
  const isInFront = useIsInFront();
  useEffect(() => (isInFront ? followCart() : dropAwaited()), [isInFront]);
  return isInFront && children;
}
