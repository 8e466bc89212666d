import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface FactProps {
  label: string;
  value: string;
  lines?: number;
  color?: string;
  /** Opens details. */
  onPress?: () => void;
  /** Shown after the value. */
  children?: ReactNode;
}

/** One line about an order: a label and its value. */
export function Fact({ label, value, lines = 1, color, onPress, children }: FactProps) {
  const words = (
    <>
      <Text style={cards.soft}>{label}</Text>
      <Text numberOfLines={lines} style={[cards.value, color !== undefined && { color }]}>
        {value}
      </Text>
      {onPress && <Icon name="next" size={12} color={look.soft} />}
      {children}
    </>
  );
  if (!onPress) return <View style={cards.line}>{words}</View>;
  return (
    <Tap label={`${label} ${value}`} reach={5} onPress={onPress} style={cards.line}>
      {words}
    </Tap>
  );
}
