import type { TextProps } from 'react-native';
import { Text } from './Text';

/** An amount or another text that is never cut: where its place is narrow, it is written smaller. */
export const FitText = (props: TextProps & { children: string }) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.4} {...props} />
);
