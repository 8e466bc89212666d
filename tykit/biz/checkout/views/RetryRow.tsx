import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { cards } from '../cards';
import { RETRY } from '../order/questions';

interface RetryRowProps {
  label: string;
  /** Of the row that it stands for. */
  fontSize?: number;
  onRetry: () => unknown;
}

/** Stands in the place of a row whose choices could not be loaded. */
export const RetryRow = ({ label, fontSize, onRetry }: RetryRowProps) => (
  <FormSelect
    label={label}
    selected={{ value: RETRY }}
    iconVisible={false}
    itemStyle={cards.row}
    labelStyle={{ fontSize }}
    textStyle={{ fontSize, color: look.soft }}
    onPress={() => void onRetry()}
  />
);
