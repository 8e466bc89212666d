import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView } from 'react-native';
import { noop, Relax } from '../../../../core/state/store';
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
  { loading: 'loading', isUnreachable: 'isUnreachable', failure: 'failure', stores: 'stores', confirmInit: noop },
  ({ children, foot, relaxProps: { loading, isUnreachable, failure, stores, confirmInit } }) => {
    if (isUnreachable) return <LoadFailed onRetry={confirmInit} />;
    if (failure) return <TYEmpty desc={failure} />;
    if (!stores.length) return <Loading />;
    return (
      <KeyboardAvoidingView behavior={Platform.OS === 'ios' ? 'padding' : undefined} style={{ flex: 1 }}>
        {loading && <Loading />}
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: look.edge }}>
          {children}
        </ScrollView>
        {foot}
      </KeyboardAvoidingView>
    );
  },
);
