import { View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';

interface PageIndicatorProps {
  /** Width of the thumb. */
  width?: number;
  /** The number of pages. */
  len?: number;
  /** The index of the page on show. */
  num?: number;
}

/** A thin track with a thumb that shows the present page. */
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
