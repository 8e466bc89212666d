import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Loading } from '../../../tykit/Loading';
import { look } from '../../../tykit/look';
import { platformConst } from '../../../tykit/platformConst';

const Block = ({ style, ...size }: { width?: ViewStyle['width']; height: number; style?: ViewStyle }) => (
  <View style={[styles.block, size, style]} />
);
const times = (count: number) => Array.from({ length: count }, (_, at) => at);

/** The home page in grey, until its content is there. */
export function MainSkeleton() {
  return (
    <View style={styles.page}>
      <View style={styles.banner}>
        {times(4).map((dot) => (
          <View key={dot} style={[styles.dot, dot > 0 && { opacity: 0.4 }]} />
        ))}
      </View>
      <View style={styles.entries}>
        {times(10).map((entry) => (
          <View key={entry} style={styles.entry}>
            <Block width={48} height={48} />
            <Block width={36} height={10} />
          </View>
        ))}
      </View>
      <Block height={40} />
      <Block width={96} height={16} />
      <View style={styles.row}>
        <Block height={168} style={{ flex: 1 }} />
        <View style={{ flex: 1, gap: 8 }}>
          <Block height={80} />
          <Block height={80} />
        </View>
      </View>
      {times(9).map((row) => (
        <View key={row} style={styles.row}>
          <Block width={88} height={88} />
          <View style={{ flex: 1, gap: 10 }}>
            <Block height={14} />
            <Block height={14} width="70%" />
            <View style={styles.row}>
              <Block width={48} height={16} />
              <Block width={48} height={16} />
            </View>
          </View>
        </View>
      ))}
      <View style={styles.loading}>
        <Loading />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: look.edge, gap: 12, backgroundColor: look.card, overflow: 'hidden' },
  block: { borderRadius: 4, backgroundColor: look.muted },
  banner: {
    height: 214,
    borderRadius: look.radius,
    backgroundColor: look.muted,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 6,
    paddingBottom: 10,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#fff' },
  entries: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  entry: { width: '20%', alignItems: 'center', gap: 6 },
  row: { flexDirection: 'row', gap: 8 },
  loading: { position: 'absolute', left: 0, right: 0, top: 0, height: platformConst.screenHeight - 88 },
});
