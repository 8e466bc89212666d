import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { msg } from '../../../core/msg';
import type { ScreenProps } from '../../../core/routes';
import { onLoginChange } from '../../../tykit/biz/account/loggedIn';
import { look } from '../../../tykit/look';
import { TYLoadingMask } from '../../../tykit/page/LoadingMask';
import { useReturn } from '../../../tykit/page/onReturn';
import { closeLayer } from './actions/layers';
import { init } from './actions/load';
import { CartAdvertPopup } from './components/CartAdvertPopup';
import { CartBody } from './components/CartBody';
import { CartFilter } from './components/CartFilter';
import { CartFooter } from './components/CartFooter';
import { CartLayers } from './components/CartLayers';
import { DiscountPanel } from './components/DiscountPanel';
import { CartHeader } from './components/Header';
import { cartMain } from './constant';

const load = () => void init();

/** The cart, as a tab and as a screen of its own. */
export default function PurchaseOrder({ route }: ScreenProps<'PurchaseOrder' | 'PurchaseOrderWithoutBottom'>) {
  const isSettling = cartMain.use((state) => state.isSettling);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isDetailOpen, setDetailOpen] = useState(false);
  const hasBack = route.name === 'PurchaseOrderWithoutBottom';

  useEffect(() => {
    load();
    const offs = [onLoginChange(load), msg.on('purchase:refresh', load)];
    return () => {
      for (const off of offs) off();
      closeLayer();
    };
  }, []);
  useReturn(load);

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
