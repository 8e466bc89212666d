import { Relax } from '~/core/state/store';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { checkoutCards } from '../cards';
import { RETRY } from '../order/questions';
import type { CheckoutStore } from '../order/store';

interface RetryRowProps {
  label: string;
  /** The font size of the row that it replaces. */
  fontSize?: number;
}

/** Replaces a row whose data failed to load. A tap loads it again. */
export const RetryRow = Relax<CheckoutStore, RetryRowProps>()(
  ['askAgain'],
  ({ label, fontSize, relaxProps: { askAgain } }) => {
    const { busy, press } = useClickGuard(askAgain);
    return (
      <FormSelect
        label={label}
        selected={{ value: busy ? '加载中...' : RETRY }}
        iconVisible={false}
        itemStyle={checkoutCards.row}
        labelStyle={{ fontSize }}
        textStyle={{ fontSize, color: look.soft }}
        onPress={press}
      />
    );
  },
);
