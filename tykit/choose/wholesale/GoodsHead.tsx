import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TYImage } from '../../image/TYImage';
import { look } from '../../look';
import { Text } from '../../Text';

interface GoodsHeadProps {
  picture?: string;
  name?: string;
  /** What they cost, and more. */
  children: ReactNode;
}

/** Which goods are chosen from, beside the sheet's close key. */
export function GoodsHead({ picture, name, children }: GoodsHeadProps) {
  return (
    <View style={styles.row}>
      <TYImage zoom src={picture} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  picture: { width: 96, height: 96, borderRadius: look.radius, backgroundColor: look.ground },
  words: { flex: 1, gap: 4 },
  name: { marginRight: 32, lineHeight: 20 },
});
