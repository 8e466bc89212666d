import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { BEST_SCORE, type StoreCustomerFollowVO } from '~/api/records/stores';
import { addZero } from '~/core/util/format';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { DetailCard } from './DetailRow';

interface OfStore {
  store: Partial<StoreCustomerFollowVO>;
}

/** The ratings that buyers have given to a store. */
export function StoreMarks({ store }: OfStore) {
  const { sumGoodsScore, sumServerScore, sumLogisticsScoreScore } = {
    sumGoodsScore: BEST_SCORE,
    sumServerScore: BEST_SCORE,
    sumLogisticsScoreScore: BEST_SCORE,
    ...store.storeEvaluateSumVO,
  };
  const scores = { 商品质量: sumGoodsScore, 服务态度: sumServerScore, 发货速度: sumLogisticsScoreScore };
  return (
    <View style={[styles.line, { justifyContent: 'space-between' }]}>
      {Object.entries(scores).map(([caption, score]) => (
        <Text key={caption} style={styles.note}>
          {caption} <Text style={{ fontSize: 12 }}>{addZero(score)}</Text>
        </Text>
      ))}
    </View>
  );
}

/** The store that sells the goods, with its ratings. */
export function GoodsDetailStoreScore({ store }: OfStore) {
  return (
    <DetailCard style={{ paddingVertical: 12, gap: 12 }}>
      <View style={styles.line}>
        <StoreLogo src={store.storeLogo} size={40} />
        {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
        <Text numberOfLines={1} style={styles.name}>
          {store.storeName}
        </Text>
      </View>
      <StoreMarks store={store} />
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1, fontSize: 16, fontWeight: '700' },
  note: { fontSize: 12, color: look.soft },
});
