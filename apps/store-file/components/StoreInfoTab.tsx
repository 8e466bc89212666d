import { ScrollView, StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { BEST_SCORE } from '~/api/records/stores';
import { Relax } from '~/core/state/store';
import { addZero } from '~/core/util/format';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { pageCard } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { StoreFileStore } from '../store';

/** The store's operator and its ratings. */
export const StoreInfoTab = Relax<StoreFileStore>()(
  ['isShow', 'addressInfo', { store: 'storeArchives' }],
  ({ relaxProps: { store, isShow, addressInfo } }) => {
    const marks = store.storeEvaluateSumVO ?? {};
    const scores = {
      商品评分: marks.sumGoodsScore,
      服务评分: marks.sumServerScore,
      物流评分: marks.sumLogisticsScoreScore,
    };
    const facts = {
      公司名称: store.companyName ?? store.supplierName,
      所在地区: addressInfo,
      联系电话: store.contactMobile,
    };
    return (
      <ScrollView>
        <View style={styles.card}>
          <View style={styles.line}>
            <StoreLogo src={store.storeLogo} size={40} />
            <Text numberOfLines={1} style={styles.name}>
              {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
              {store.storeName}
            </Text>
          </View>
          {isShow && store.storeName && (
            <View style={styles.line}>
              {Object.entries(scores).map(([caption, score]) => (
                <View key={caption} style={styles.score}>
                  <Text style={{ fontSize: 18, fontWeight: '600' }}>{addZero(score || BEST_SCORE)}</Text>
                  <Text style={styles.note}>{caption}</Text>
                </View>
              ))}
            </View>
          )}
        </View>
        <View style={styles.card}>
          {Object.entries(facts).map(
            ([label, value]) =>
              value && (
                <View key={label} style={styles.fact}>
                  <Text style={styles.note}>{label}</Text>
                  <Text style={styles.value}>{value}</Text>
                </View>
              ),
          )}
        </View>
      </ScrollView>
    );
  },
);

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, fontSize: 16, fontWeight: '600' },
  score: {
    flex: 1,
    height: 64,
    borderRadius: look.radius,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    backgroundColor: look.ground,
  },
  note: { flexShrink: 0, fontSize: 12, color: look.soft },
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  value: { flexShrink: 1, textAlign: 'right' },
});
