import { KitButton } from '~/tykit/buttons/KitButton';
import type { Operation } from './buttons';

interface OperationButtonProps {
  text: Operation;
  isFilled?: boolean;
  size?: 'middle' | 'large';
  onPress: () => unknown;
}

/** Does something with an order; while that is under way, further presses don't count. */
export const OperationButton = ({ text, isFilled, size = 'middle', onPress }: OperationButtonProps) => (
  <KitButton type={isFilled ? 'primary' : 'primaryLine'} size={size} onPress={onPress}>
    {text}
  </KitButton>
);
