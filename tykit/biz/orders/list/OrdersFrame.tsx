import { type ReactNode, useEffect } from 'react';
import { AppState, View } from 'react-native';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useBackKey } from '~/tykit/page/useBackKey';

interface OrdersFrameProps {
  title: string;
  /** Opened after a payment: going back must not lead to the cashier. */
  orderPay?: boolean;
  children: ReactNode;
}

/** The frame of a screen with a list of orders. */
export function OrdersFrame({ title, orderPay, children }: OrdersFrameProps) {
  const back = () => (orderPay ? openUserCentre() : msg.emit('router: back'));
  useBackKey(true, back);
  useEffect(() => {
    const watching = AppState.addEventListener('change', (state) => state === 'active' && void readServerClock());
    return () => watching.remove();
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={title} onLeftMenuPress={back} />
      {children}
    </View>
  );
}
