import type { TextProps } from 'react-native';
import { Text } from './Text';

/** One line, as a rule an amount, that shrinks to its place instead of being cut. */
export const FitText = ({ style, ...props }: TextProps) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.4} style={[{ flexShrink: 1 }, style]} {...props} />
);
