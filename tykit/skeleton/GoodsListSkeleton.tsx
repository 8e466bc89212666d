import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { look } from '../look';
import { Block, Ends, Line } from './Block';

const ROWS = Array.from({ length: 10 }, (_row, at) => at);

/** Placeholder of a goods list with small pictures while its first page loads. */
export function GoodsListSkeleton() {
  const { width } = useWindowDimensions();
  return (
    <View style={styles.list}>
      {ROWS.map((row) => (
        <View key={row} style={{ flexDirection: 'row', gap: 10 }}>
          <View style={styles.picture} />
          <View style={{ flex: 1, justifyContent: 'space-between' }}>
            <View style={{ gap: 4 }}>
              <Block width={width * 0.53} height={12} />
              <Block width={width * 0.53} height={12} />
            </View>
            <Block width={90} height={10} />
            <Line>
              <Block width={38} height={14} />
              <Block width={28} height={14} />
              <Block width={38} height={14} />
              <Block width={28} height={14} />
            </Line>
            <Line>
              <Block width={32} height={10} />
              <Block width={32} height={10} />
              <Block width={32} height={10} />
            </Line>
            <Ends>
              <Block width={52} height={16} />
              <Block width={70} height={20} />
            </Ends>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { width: '100%', padding: look.edge, gap: 12, backgroundColor: look.card },
  picture: { width: '36%', height: 128, borderRadius: 6, backgroundColor: look.ground },
});
