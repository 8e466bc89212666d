import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DrawRecordVO } from '~/api/records/games';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

/** A card with a prize's picture, its name and details of the screen. */
export const PrizeCard = ({ prize, children }: { prize: DrawRecordVO; children: ReactNode }) => (
  <View style={styles.card}>
    <TYImage src={prize.prizeUrl} resizeMode="contain" style={styles.picture} />
    <View style={{ flex: 1, gap: 6 }}>
      <Text numberOfLines={1} style={{ fontWeight: '500' }}>
        {prize.prizeName}
      </Text>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, flexDirection: 'row', gap: look.edge },
  picture: { width: 72, height: 72, borderRadius: 4, backgroundColor: look.muted },
});
