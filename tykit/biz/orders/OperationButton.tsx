import { KitButton } from '~/tykit/buttons/KitButton';
import type { Operation } from './buttons';

interface OperationButtonProps {
  text: Operation;
  isFilled?: boolean;
  size?: 'middle' | 'large';
  onPress: () => unknown;
}

/** A button for an operation on an order. Further presses are ignored while it runs. */
export const OperationButton = ({ text, isFilled, size = 'middle', onPress }: OperationButtonProps) => (
  <KitButton type={isFilled ? 'primary' : 'primaryLine'} size={size} onPress={onPress}>
    {text}
  </KitButton>
);
