import type { TextProps } from 'react-native';
import { Text } from './Text';

/** One line, mostly an amount, that shrinks to the room it has instead of being cut. */
export const FitText = ({ style, ...props }: TextProps) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.4} style={[{ flexShrink: 1 }, style]} {...props} />
);
