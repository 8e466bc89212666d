import { theme } from '~/core/theme';
import { Text } from '~/tykit/Text';

/** A price that consists only of points: "1380积分". */
export const PointsText = ({ points = 0, size = 14 }: { points?: number; size?: number }) => (
  <Text numberOfLines={1} style={{ fontSize: size, fontWeight: '600', color: theme.getThemeColor() }}>
    {points}
    <Text style={{ fontSize: Math.max(10, size - 4), color: theme.getThemeColor() }}>积分</Text>
  </Text>
);
