import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { Price } from '~/tykit/biz/price/Price';
import { Chip } from '~/tykit/buttons/Chip';
import { FormSelect } from '~/tykit/form/FormSelect';
import { NumInput } from '~/tykit/form/NumInput';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { CyclePlanStore } from '../store';

const OWN = 0;

export const CyclePlanGoodsCard = Relax<CyclePlanStore>()(
  ['storeVO', { item: 'tradeItemVO' }],
  ({ relaxProps: { storeVO, item } }) => (
    <Tap
      label={item.skuName ?? '商品'}
      onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: item.skuId ?? '' })}
      style={checkoutCards.card}
    >
      <View style={styles.store}>
        {storeVO.companyType === OWN && <SelfSalesLabel />}
        <Text numberOfLines={1} style={styles.storeName}>
          {storeVO.storeName}
        </Text>
      </View>
      <View style={styles.goods}>
        <TYImage src={item.pic} resizeMode="contain" style={styles.picture} />
        <View style={styles.middle}>
          <Text numberOfLines={2} style={{ lineHeight: 18 }}>
            {item.skuName}
          </Text>
          {Boolean(item.specDetails) && <Text style={checkoutCards.soft}>{item.specDetails}</Text>}
          <Price price={item.price ?? 0} />
        </View>
      </View>
    </Tap>
  ),
);

const kinds = ['', '每日一期', '每周一期', '每月一期', '每周固定多期', '每月固定多期'];

/** How often the goods are delivered. The seller sets this, so it can't be changed. */
export const CyclePlanKindCard = Relax<CyclePlanStore>()({ plan: 'tradeBuyCycleVO' }, ({ relaxProps: { plan } }) => (
  <View style={[checkoutCards.card, checkoutCards.padded, styles.kind]}>
    <Text>周期购计划</Text>
    <Chip text={kinds[Number(plan.deliveryCycle ?? 0)] || '无'} isChosen />
  </View>
));

/** A year of daily deliveries. */
const MOST_PERIODS = 365;

export const CyclePlanSettingsCard = Relax<CyclePlanStore>()(
  [
    'firstDeliveryDate',
    'changePeriods',
    'planAgain',
    'changeCount',
    'onToggleFirstDeliveryTimeModalClick',
    {
      plan: 'tradeBuyCycleVO',
      periods: 'numberOfDeliveryPeriods',
      count: 'cycleNum',
      isCalendarOpen: 'isFirstDeliveryTimeModal',
    },
  ],
  ({ relaxProps: { plan, periods, count, firstDeliveryDate, isCalendarOpen, ...store } }) => (
    <View style={checkoutCards.card}>
      <View style={[checkoutCards.line, checkoutCards.row]}>
        <Text>配送期数</Text>
        <NumInput
          value={periods}
          min={Number(plan.minCycleNum) || 1}
          max={MOST_PERIODS}
          disableNumberInput={isCalendarOpen}
          accessibilityLabel="periods"
          onChange={store.changePeriods}
          onDelayChange={() => void store.planAgain()}
        />
      </View>
      <FormSelect
        label="首期送达时间"
        selected={{ value: firstDeliveryDate }}
        placeholder="请选择"
        itemStyle={checkoutCards.row}
        onPress={() => store.onToggleFirstDeliveryTimeModalClick(true)}
      />
      <View style={[checkoutCards.line, checkoutCards.row]}>
        <Text>每期数量</Text>
        <NumInput value={count} min={1} accessibilityLabel="count" onChange={store.changeCount} />
      </View>
      <View style={[checkoutCards.line, checkoutCards.row]}>
        <Text nativeID="总数量">总数量</Text>
        <Text accessibilityLabelledBy="总数量" style={{ color: theme.getThemeColor() }}>
          {periods * count}
        </Text>
      </View>
    </View>
  ),
);

const styles = StyleSheet.create({
  // Aligns the label with the first line of the name.
  store: { paddingHorizontal: look.edge, paddingTop: look.edge, flexDirection: 'row' },
  storeName: { flex: 1, marginTop: -2, fontWeight: '500', lineHeight: 18 },
  goods: { padding: look.edge, flexDirection: 'row', gap: 10 },
  picture: { width: 80, height: 80, borderRadius: 4, backgroundColor: look.muted },
  middle: { flex: 1, gap: 4, justifyContent: 'center' },
  kind: { alignItems: 'flex-start', gap: 12 },
});
