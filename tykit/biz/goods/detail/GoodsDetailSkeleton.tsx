import { StyleSheet, View } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { platformConst } from '~/tykit/platformConst';
import { Block, Ends, Line } from '~/tykit/skeleton/Block';

const five = Array.from({ length: 5 }, (_one, at) => at);

/** Takes the place of the goods' page while it is loading. */
export const GoodsDetailSkeleton = () => (
  <View testID="goods-detail-skeleton" style={styles.page}>
    <View style={styles.pictures} />
    <View style={styles.part}>
      <Ends>
        <Block width={platformConst.screenWidth * 0.442} height={24} />
        <Block width={platformConst.screenWidth * 0.17} height={24} />
      </Ends>
      <Line>
        <Block width={38} height={14} />
        <Block width={64} height={14} />
      </Line>
      <Block height={16} />
      <Block width={258} height={16} />
    </View>
    <View style={[styles.part, styles.row]}>
      <Block width={28} height={14} />
      <Block width={68} height={20} />
      <Block width={86} height={20} />
      <View style={{ flex: 1 }} />
      <Icon name="next" size={16} color={look.pale} />
    </View>
    <View style={[styles.part, styles.row]}>
      <Block width={28} height={14} />
      <Block width={platformConst.screenWidth * 0.7} height={14} />
      <View style={{ flex: 1 }} />
      <Icon name="next" size={16} color={look.pale} />
    </View>
    <View style={styles.part}>
      <View style={styles.row}>
        <View style={styles.face} />
        <Block width={120} height={14} />
      </View>
      <Block height={12} />
      <Block height={12} />
      <View style={[styles.row, { overflow: 'hidden' }]}>
        {five.map((at) => (
          <View key={at} style={styles.square} />
        ))}
      </View>
    </View>
    <Loading />
  </View>
);

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: look.card },
  pictures: { aspectRatio: 1, backgroundColor: look.muted },
  part: { padding: look.edge, gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  face: { width: 36, height: 36, borderRadius: 18, backgroundColor: look.ground },
  square: { width: 94, height: 94, borderRadius: 6, backgroundColor: look.ground },
});
