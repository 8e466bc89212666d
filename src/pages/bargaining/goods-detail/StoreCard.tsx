import { StyleSheet, View } from 'react-native';
import { CompanyType } from '~/api/records/goods';
import { BEST_SCORE, type StoreCustomerFollowVO } from '~/api/records/stores';
import type { Destination } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { addZero, figure } from '~/core/util/format';
import { DetailCard } from '~/tykit/biz/goods/detail/DetailRow';
import { StoreMarks } from '~/tykit/biz/goods/detail/StoreScore';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { StoreLogo } from '~/tykit/biz/stores/StoreLogo';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const followers = (count: number) => (count > 10_000 ? `${(count / 10_000).toFixed(1)}万` : count);

/** The store's figures. Each opens the page behind it. */
export function StoreCard({ store }: { store: Partial<StoreCustomerFollowVO> }) {
  const { storeId, storeName, followSum, goodsSum, storeEvaluateSumVO: marks } = store;
  if (!storeName) return null;
  const open = (to: (storeId: number) => Destination) =>
    storeId ? msg.emit('router: goToNext', to(storeId)) : tip('店铺不存在或者店铺已关闭!');
  const toStore = () => open((id) => ({ routeName: 'StoreMain', storeId: id }));
  const toGoods = () => open((id) => ({ routeName: 'StoreGoodsList', storeId: id, showGoBack: true }));
  const toFile = () => open((id) => ({ routeName: 'StoreFile', storeId: id }));
  const tiles: [name: string, value: string | number, press: () => void][] = [
    ['粉丝数', figure(followSum, followers), toStore],
    ['商品数', figure(goodsSum), toGoods],
    ['综合评分', addZero(marks?.sumCompositeScore ?? BEST_SCORE), toFile],
  ];
  return (
    <DetailCard style={{ paddingVertical: 12, gap: 12 }}>
      <Tap label={storeName} onPress={toStore} style={styles.line}>
        <StoreLogo src={store.storeLogo} size={40} />
        {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
        <Text numberOfLines={1} style={styles.name}>
          {storeName}
        </Text>
      </Tap>
      <View style={styles.line}>
        {tiles.map(([name, value, press]) => (
          <Tap key={name} label={name} onPress={press} style={styles.tile}>
            <Text style={{ fontSize: 16, fontWeight: '600' }}>{value}</Text>
            <Text style={styles.note}>{name}</Text>
          </Tap>
        ))}
      </View>
      <Tap label="店铺评分" reach={8} onPress={toFile}>
        <StoreMarks store={store} />
      </Tap>
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1, fontSize: 16, fontWeight: '700' },
  tile: { flex: 1, minHeight: 40, alignItems: 'center', gap: 2 },
  note: { fontSize: 12, color: look.soft },
});
