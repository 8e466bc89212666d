import { KitButton } from '~/tykit/buttons/KitButton';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import type { Operation } from './buttons';

interface OperationButtonProps {
  text: Operation;
  isFilled?: boolean;
  size?: 'middle' | 'large';
  onPress: () => unknown;
}

/** Does something with an order; while that is under way, further presses don't count. */
export function OperationButton({ text, isFilled, size = 'middle', onPress }: OperationButtonProps) {
  const { press } = useClickGuard(onPress);
  return (
    <KitButton type={isFilled ? 'primary' : 'primaryLine'} size={size} onPress={() => void press()}>
      {text}
    </KitButton>
  );
}
