import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MarketingLevelVO } from '~/api/records/cart';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface LevelCardProps {
  level: MarketingLevelVO;
  /** The text between the level's threshold and the number of goods. */
  offer: string;
  /** The buyer can take all goods of the level. */
  isAll: boolean;
  children: ReactNode;
}

/** A level of a promotion with its goods. */
export function LevelCard({ level: { fullAmount, fullCount }, offer, isAll, children }: LevelCardProps) {
  const color = { color: theme.getThemeColor() };
  return (
    <View style={styles.card}>
      <Text numberOfLines={1} style={{ fontWeight: '500' }}>
        满<Text style={color}>{fullAmount || fullCount || 0}</Text>
        {fullAmount ? '元' : '件'}
        {offer}
        <Text style={color}>{isAll ? '全部' : '1种'}</Text>
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
});
