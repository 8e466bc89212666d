import { StyleSheet, View } from 'react-native';
import { look } from '../look';
import { Block, Line } from './Block';

const CARDS = Array.from({ length: 10 }, (_card, at) => at);

/** Placeholder of a goods grid with large pictures while its first page loads. */
export function GoodsGridSkeleton() {
  return (
    <View style={styles.grid}>
      {CARDS.map((card) => (
        <View key={card} style={styles.card}>
          <View style={{ height: 170, backgroundColor: look.hairline }} />
          <View style={styles.texts}>
            <View style={{ gap: 8 }}>
              <Block height={12} />
              <Block height={12} />
            </View>
            <Line>
              <Block width={38} height={14} />
              <Block width={28} height={14} />
            </Line>
            <Block width={52} height={16} />
            <Line>
              <Block width={32} height={10} />
              <Block width={32} height={10} />
              <Block width={32} height={10} />
            </Line>
            <View style={{ alignSelf: 'flex-end' }}>
              <Block width={70} height={20} />
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    padding: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    backgroundColor: look.ground,
  },
  card: {
    width: '48%',
    height: 316,
    marginBottom: 12,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: look.card,
  },
  texts: { flex: 1, padding: 10, paddingTop: 12, justifyContent: 'space-between' },
});
