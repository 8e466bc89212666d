import { FormSelect } from '../../../form/FormSelect';
import { cards } from '../cards';
import { RETRY } from '../order/questions';

/** Stands for something to choose from that nobody could say. */
export const RetryRow = ({ label, onRetry }: { label: string; onRetry: () => unknown }) => (
  <FormSelect
    label={label}
    selected={{ value: RETRY }}
    iconVisible={false}
    itemStyle={cards.row}
    onPress={() => void onRetry()}
  />
);
