import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { Block } from '~/tykit/skeleton/Block';

const many = (count: number) => Array.from({ length: count }, (_one, at) => at);

/** Stands in for the home page until its code has loaded. */
export function MainSkeleton() {
  return (
    <View style={styles.page}>
      <View style={styles.banner}>
        {many(4).map((dot) => (
          <View key={dot} style={[styles.dot, dot > 0 && { opacity: 0.4 }]} />
        ))}
      </View>
      <View style={styles.entries}>
        {many(10).map((entry) => (
          <View key={entry} style={styles.entry}>
            <Block width={48} height={48} />
            <Block width={36} height={10} />
          </View>
        ))}
      </View>
      <Block height={72} />
      <Block width={96} height={16} />
      <View style={styles.pictures}>
        <View style={{ flex: 1 }}>
          <Block height={184} />
        </View>
        <View style={{ flex: 1, gap: look.gap }}>
          <Block height={88} />
          <Block height={88} />
        </View>
      </View>
      {many(9).map((row) => (
        <View key={row} style={styles.row}>
          <Block width={88} height={88} />
          <View style={{ flex: 1, gap: 10 }}>
            <Block height={14} />
            <Block height={14} />
            <View style={{ flexDirection: 'row', gap: look.gap }}>
              <Block width={48} height={16} />
              <Block width={48} height={16} />
            </View>
          </View>
        </View>
      ))}
      <Loading coverContainerStyle={styles.loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: look.edge, paddingHorizontal: look.edge, overflow: 'hidden', backgroundColor: look.card },
  banner: {
    height: 214,
    marginHorizontal: -look.edge,
    paddingBottom: 12,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: look.ground,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: look.pale },
  entries: { flexDirection: 'row', flexWrap: 'wrap', rowGap: look.edge },
  entry: { width: '20%', alignItems: 'center', gap: 6 },
  pictures: { flexDirection: 'row', gap: look.gap },
  row: { flexDirection: 'row', gap: 10 },
  loading: { ...StyleSheet.absoluteFill, width: 'auto', height: 'auto' },
});
