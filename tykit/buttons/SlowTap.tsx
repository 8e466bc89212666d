import type { ComponentProps } from 'react';
import { noop } from '~/core/noop';
import { Tap } from '../Tap';
import { type ClickAction, useClickGuard } from './useClickGuard';

type SlowTapProps = Omit<ComponentProps<typeof Tap>, 'onPress'> & { onPress?: ClickAction };

/** A `Tap` that asks the server: until the answer has come it is faded, and takes no further press. */
export function SlowTap({ onPress = noop, style, ...props }: SlowTapProps) {
  const { busy, press } = useClickGuard(onPress);
  return <Tap {...props} onPress={press} style={[style, busy && { opacity: 0.4 }]} />;
}
