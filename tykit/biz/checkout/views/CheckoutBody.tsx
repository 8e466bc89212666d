import { type ReactNode, useDeferredValue } from 'react';
import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { FormScroll } from '~/tykit/form/FormScroll';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import type { CheckoutStore } from '../order/store';

interface CheckoutBodyProps {
  children: ReactNode;
  /** Stays visible while the rest scrolls. */
  foot: ReactNode;
}

/** The order that is being confirmed, or the reason why there is none. */
export const CheckoutBody = Relax<CheckoutStore, CheckoutBodyProps>()(
  ['loading', 'unreachable', 'failure', 'stores', 'confirmInit'],
  ({ children, foot, relaxProps: { loading, unreachable, failure, stores, confirmInit } }) => {
    if (unreachable) return <LoadFailed answer={unreachable} onRetry={confirmInit} />;
    if (failure) return <TYEmpty desc={failure} isToGoodsList />;
    if (!stores.length) return <Loading />;
    return (
      <View style={{ flex: 1 }}>
        {loading && <Loading />}
        <BitByBit>
          <FormScroll contentContainerStyle={{ paddingBottom: look.edge }}>{children}</FormScroll>
          {foot}
        </BitByBit>
      </View>
    );
  },
);

/** Drawn in a deferred rendering, which React can interrupt: the order's remaining requests are sent in between. */
const BitByBit = ({ children }: { children: ReactNode }) => useDeferredValue(true, false) && children;
