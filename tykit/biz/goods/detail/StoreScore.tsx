import { StyleSheet, View } from 'react-native';
import type { StoreCustomerFollowVO } from '../../../../api/records/stores';
import { addZero } from '../../../../core/util/format';
import { Icon } from '../../../Icon';
import { TYImage } from '../../../image/TYImage';
import { look } from '../../../look';
import { Text } from '../../../Text';
import { SelfSalesLabel } from '../../labels/SelfSalesLabel';
import { DetailCard } from './DetailRow';

const BEST = 5;

/** Who sells the goods, with the marks that buyers gave. */
export function GoodsDetailStoreScore({ store }: { store: Partial<StoreCustomerFollowVO> }) {
  const { sumGoodsScore, sumServerScore, sumLogisticsScoreScore } = store.storeEvaluateSumVO ?? {
    sumGoodsScore: BEST,
    sumServerScore: BEST,
    sumLogisticsScoreScore: BEST,
  };
  const scores = { 商品质量: sumGoodsScore, 服务态度: sumServerScore, 发货速度: sumLogisticsScoreScore };
  return (
    <DetailCard style={{ paddingVertical: 12, gap: 12 }}>
      <View style={styles.line}>
        {store.storeLogo ? (
          <TYImage src={store.storeLogo} resizeMode="cover" style={styles.logo} />
        ) : (
          <View style={[styles.logo, styles.plain]}>
            <Icon name="store" color={look.soft} />
          </View>
        )}
        {store.companyType === 0 && <SelfSalesLabel />}
        <Text numberOfLines={1} style={styles.name}>
          {store.storeName}
        </Text>
      </View>
      <View style={[styles.line, { justifyContent: 'space-between' }]}>
        {Object.entries(scores).map(([caption, score]) => (
          <Text key={caption} style={styles.note}>
            {caption} <Text style={{ fontSize: 12 }}>{addZero(score)}</Text>
          </Text>
        ))}
      </View>
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  logo: { width: 40, height: 40, borderRadius: 20 },
  plain: { backgroundColor: look.muted, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, fontSize: 16, fontWeight: '700' },
  note: { fontSize: 12, color: look.soft },
});
