import { type ReactNode, useDeferredValue } from 'react';
import { View } from 'react-native';
import { Relax } from '../../../../core/state/store';
import { FormScroll } from '../../../form/FormScroll';
import { LoadFailed } from '../../../list/LoadFailed';
import { look } from '../../../look';
import { Loading } from '../../../page/Loading';
import { TYEmpty } from '../../../page/TYEmpty';
import type { CheckoutStore } from '../order/store';

interface CheckoutBodyProps {
  children: ReactNode;
  /** Stays in view while the rest scrolls. */
  foot: ReactNode;
}

/** The order that is being confirmed, or why there is none. */
export const CheckoutBody = Relax<CheckoutStore, CheckoutBodyProps>()(
  ['loading', 'isUnreachable', 'failure', 'stores', 'confirmInit'],
  ({ children, foot, relaxProps: { loading, isUnreachable, failure, stores, confirmInit } }) => {
    if (isUnreachable) return <LoadFailed onRetry={confirmInit} />;
    if (failure) return <TYEmpty desc={failure} />;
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

/** Is first drawn in pieces: between them goes out what the order still has to ask. */
const BitByBit = ({ children }: { children: ReactNode }) => useDeferredValue(true, false) && children;
