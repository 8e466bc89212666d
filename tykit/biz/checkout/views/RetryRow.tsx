import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { checkoutCards } from '../cards';
import { RETRY } from '../order/questions';

interface RetryRowProps {
  label: string;
  /** The font size of the row that it replaces. */
  fontSize?: number;
  onRetry: () => unknown;
}

/** Replaces a row whose data failed to load. A tap loads it again. */
export const RetryRow = ({ label, fontSize, onRetry }: RetryRowProps) => (
  <FormSelect
    label={label}
    selected={{ value: RETRY }}
    iconVisible={false}
    itemStyle={checkoutCards.row}
    labelStyle={{ fontSize }}
    textStyle={{ fontSize, color: look.soft }}
    onPress={() => void onRetry()}
  />
);
