import { StyleSheet, View } from 'react-native';
import type { RuleFreight } from '~/api/records/freight';
import { CompanyType } from '~/api/records/goods';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { closeLayer } from '../actions/layers';
import { onGoStoreMainClick } from '../actions/open';
import { cartMain } from '../constant';
import { GoodsPicture } from './GoodsPicture';
import { useFreight, useFreightCoupon } from './StoreFreight';

/** The freight for a store's ticked goods, and how it is made up. */
export function FreightLayer({ storeId }: { storeId: number }) {
  const store = cartMain.use((state) => state.stores.find((one) => one.storeId === storeId));
  const info = cartMain.use((state) => state.freights[storeId]);
  const freight = useFreight(storeId) ?? 0;
  const byCoupon = useFreightCoupon(storeId);
  const color = theme.getThemeColor();
  if (!store || !info) return null;
  const visit = () => {
    closeLayer();
    onGoStoreMainClick(storeId);
  };
  return (
    <BottomPanel title="运费明细" onClose={closeLayer}>
      <Text style={styles.note}>包邮金额计算会排除优惠活动优惠的金额</Text>
      <View style={styles.card}>
        <View style={styles.head}>
          {store.companyType === CompanyType.SELF_OPERATED && <SelfSalesLabel />}
          <Text numberOfLines={1} style={styles.name}>
            {store.storeName}
          </Text>
          {info.collectFlag && (
            <Tap label="去凑单" reach={12} onPress={visit} style={styles.link}>
              <Text style={{ fontSize: 12, color }}>去凑单</Text>
              <Icon name="next" size={12} color={color} />
            </Tap>
          )}
        </View>
        <Text style={{ color }}>{freight ? `运费 ¥${addZero(freight)}` : '已免运费'}</Text>
        {byCoupon > 0 && <Text style={{ fontSize: 12 }}>{`运费券已抵¥${addZero(byCoupon)}`}</Text>}
        {info.singleFreight.map((rule, at) => (
          <Rule key={at} {...rule} />
        ))}
      </View>
    </BottomPanel>
  );
}

function Rule({ freight, missing, goodsInfoIds }: RuleFreight) {
  const lines = cartMain.use((state) => state.lines);
  const more = missing ? `，再买${addZero(missing)}元免运费` : '';
  return (
    <View style={{ gap: 8 }}>
      <Text style={{ fontSize: 12 }}>{freight ? `以下商品运费¥${addZero(freight)}${more}` : '以下商品免运费'}</Text>
      <View style={styles.goods}>
        {goodsInfoIds.map((id) => (
          <GoodsPicture key={id} src={lines[id]?.goodsInfoImg} size={56} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { fontSize: 12, color: look.soft },
  card: { padding: look.edge, gap: look.edge, borderRadius: look.radius, backgroundColor: look.card },
  head: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontWeight: '500' },
  link: { flexDirection: 'row', alignItems: 'center' },
  goods: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
