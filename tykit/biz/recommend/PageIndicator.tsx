import { View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';

interface PageIndicatorProps {
  /** Of the thumb. */
  width?: number;
  /** How many pages there are. */
  len?: number;
  /** The page on show, from 0. */
  num?: number;
}

/** A thin track with a thumb that moves on by its width for each page. */
export const PageIndicator = ({ width = 13, len = 1, num = 0 }: PageIndicatorProps) => (
  <View
    style={{
      alignSelf: 'center',
      width: width * len,
      height: 4,
      borderRadius: 2,
      overflow: 'hidden',
      backgroundColor: look.hairline,
    }}
  >
    <View style={{ width, height: 4, borderRadius: 2, left: width * num, backgroundColor: theme.getThemeColor() }} />
  </View>
);
