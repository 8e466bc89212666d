import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { View } from 'react-native';
import { msg } from '../../../core/msg';
import type { ScreenProps } from '../../../core/routes';
import { look } from '../../../tykit/look';
import { TYLoadingMask } from '../../../tykit/page/LoadingMask';
import { useReturn } from '../../../tykit/page/onReturn';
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

/** Runs when something else than this screen has changed the cart, or whose cart it is. Out of sight it need not know. */
function useCartChanges(run: () => void): void {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const check = () => {
      if (!isTelling() && navigation?.isFocused() !== false) run();
    };
    const offs = [msg.on('purchaseNum:refresh', check), msg.on('purchase:refresh', check)];
    return () => {
      for (const off of offs) off();
    };
  }, [navigation, run]);
}

/** The cart, as a tab and as a screen of its own. */
export default function PurchaseOrder({ route }: ScreenProps<'PurchaseOrder' | 'PurchaseOrderWithoutBottom'>) {
  const isSettling = cartMain.use((state) => state.isSettling);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isDetailOpen, setDetailOpen] = useState(false);
  const hasBack = route.name === 'PurchaseOrderWithoutBottom';

  useEffect(() => {
    load();
    return closeLayer;
  }, []);
  useReturn(load);
  useCartChanges(load);

  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <View style={{ flex: 1 }}>
        <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
          <CartHeader hasBack={hasBack} />
        </View>
        <CartBody />
        <DiscountPanel visible={isDetailOpen} onClose={() => setDetailOpen(false)} />
      </View>
      <CartFooter isLowest={hasBack} isDetailOpen={isDetailOpen} onDetail={() => setDetailOpen(!isDetailOpen)} />
      <CartFilter top={headerHeight} />
      <CartLayers />
      <CartAdvertPopup />
      <TYLoadingMask isTYLoading={isSettling} />
    </View>
  );
}
