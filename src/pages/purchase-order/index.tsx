import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { msg } from '../../../core/msg';
import type { ScreenProps } from '../../../core/routes';
import { look } from '../../../tykit/look';
import { TYLoadingMask } from '../../../tykit/page/LoadingMask';
import { useReturn } from '../../../tykit/page/onReturn';
import { useIsInFront } from '../../../tykit/page/useIsInFront';
import { closeLayer } from './actions/layers';
import { init, isTelling } from './actions/load';
import { CartAdvertPopup } from './components/CartAdvertPopup';
import { CartBody } from './components/CartBody';
import { CartFilter } from './components/CartFilter';
import { CartFooter } from './components/CartFooter';
import { CartLayers } from './components/CartLayers';
import { DiscountPanel } from './components/DiscountPanel';
import { CartHeader } from './components/Header';
import { cartMain } from './constant';

const load = () => void init();

/** Follows what else changes the cart, or whose cart it is. */
function followCart(): () => void {
  const renew = () => {
    if (!isTelling()) load();
  };
  const offs = [msg.on('purchaseNum:refresh', renew), msg.on('purchase:refresh', renew)];
  return () => {
    for (const off of offs) off();
  };
}

/** The cart, as a tab and as a screen of its own. */
export default function PurchaseOrder({ route }: ScreenProps<'PurchaseOrder' | 'PurchaseOrderWithoutBottom'>) {
  const isSettling = cartMain.use((state) => state.isSettling);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isDetailOpen, setDetailOpen] = useState(false);
  const isInFront = useIsInFront();
  const hasBack = route.name === 'PurchaseOrderWithoutBottom';

  useEffect(() => {
    load();
    return closeLayer;
  }, []);
  useReturn(load);
  useEffect(() => (isInFront ? followCart() : undefined), [isInFront]);

  return (
    <View pointerEvents={isSettling ? 'none' : 'auto'} style={{ flex: 1, backgroundColor: look.ground }}>
      <TYLoadingMask isTYLoading={isSettling} />
      <View style={{ flex: 1 }}>
        <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
          <CartHeader hasBack={hasBack} />
        </View>
        <CartBody />
        <DiscountPanel visible={isDetailOpen} onClose={() => setDetailOpen(false)} />
      </View>
      <CartFooter isLowest={hasBack} isDetailOpen={isDetailOpen} onDetail={() => setDetailOpen(!isDetailOpen)} />
      {/* Two carts can be open, one above the other: the layers are only for the one in front. */}
      {isInFront && (
        <>
          <CartFilter top={headerHeight} />
          <CartLayers />
        </>
      )}
      <CartAdvertPopup />
    </View>
  );
}
