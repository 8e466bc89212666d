import { ScrollView, StyleSheet, View } from 'react-native';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { type ApiResponse, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { withExtras } from '~/core/util/inTime';
import { device } from '~/platform/device';
import { OrderSkuList } from '~/tykit/biz/orders/OrderSkuList';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { hasActions, ReturnActions } from '~/tykit/biz/returns/ReturnActions';
import { ReturnStore } from '~/tykit/biz/returns/ReturnStore';
import { returnedSkus } from '~/tykit/biz/returns/returned';
import { useHasPoints } from '~/tykit/biz/returns/useHasPoints';
import { pageCard } from '~/tykit/cards';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { amountFacts, askedFacts, type Fact, stateFacts } from './facts';
import { loadReturn } from './loadReturn';

/** Opens the list of the buyer's returns if the mall refuses this one, as it does for other customers' returns. */
function openList(refusal: ApiResponse): void {
  tipFailure(refusal);
  msg.emit('router: replace', { routeName: 'RefundList' });
}

/** One return with its state, goods, reason and amounts. */
export default function ReturnDetail({ route }: ScreenProps<'ReturnDetail'>) {
  const { rid = '' } = route.params;
  const { hasPoints, askPoints } = useHasPoints();
  const load = async () => (await withExtras(loadReturn(rid), askPoints()))[0];
  return (
    <LoadedPage title="退货退款详情" load={load} refused={openList}>
      {({ detail, rejectReason }, _reload, renew) => {
        const color = theme.getThemeColor();
        return (
          <>
            <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
              <Facts of={stateFacts(detail, rejectReason)} firstColor={color} />
              <Goods detail={detail} />
              <Links detail={detail} />
              <Facts of={askedFacts(detail)} />
              <Facts of={amountFacts(detail, hasPoints)} firstColor={color} />
            </ScrollView>
            {hasActions(detail) && (
              <View style={styles.bar}>
                <ReturnActions order={detail} renew={renew} />
              </View>
            )}
          </>
        );
      }}
    </LoadedPage>
  );
}

const Facts = ({ of, firstColor }: { of: readonly Fact[]; firstColor?: string }) => (
  <View style={[styles.card, { paddingVertical: 6 }]}>
    {of.map(([label, value, tag], at) => (
      <FormItem
        key={label}
        labelName={label}
        placeholder={tag ? <Tagged value={value} tag={tag} /> : value}
        itemStyle={styles.fact}
        labelStyle={{ color: look.soft }}
        textStyle={at === 0 && firstColor ? { fontSize: 14, color: firstColor } : undefined}
      />
    ))}
  </View>
);

const Tagged = ({ value, tag }: { value: string; tag: string }) => (
  <View style={styles.tagged}>
    <KitLabel name={tag} />
    <Text style={{ fontSize: 12, fontWeight: '500' }}>{value}</Text>
  </View>
);

const Goods = ({ detail }: { detail: Partial<ReturnOrderVO> }) => {
  const { company, returnGifts = [], returnPreferential = [], returnTag } = detail;
  return (
    <View style={styles.card}>
      <View style={styles.store}>
        <ReturnStore company={company} />
      </View>
      <OrderSkuList
        skus={returnedSkus(detail)}
        returnTag={returnTag}
        listStyle={{ marginTop: 0, marginHorizontal: 0 }}
        gotoDetail={1}
      />
      <GiftList gifts={returnGifts} gotoDetail={1} />
      <GiftList gifts={returnPreferential} gotoDetail={1} isPreferential />
    </View>
  );
};

const Links = ({ detail }: { detail: Partial<ReturnOrderVO> }) => {
  const { id: rid = '', returnFlowState, returnLogistics, outOrderId: orderId, thirdPlatformType } = detail;
  return (
    <View style={styles.card}>
      <FormSelect
        label="退款记录"
        onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnRecord', rid, returnFlowState })}
      />
      {returnLogistics && (
        <FormSelect
          label="退货物流信息"
          onPress={() =>
            msg.emit('router: goToNext', { routeName: 'ReturnLogisticInfo', rid, orderId, thirdPlatformType })
          }
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  fact: { minHeight: 32, paddingVertical: 6, alignItems: 'flex-start', borderBottomWidth: 0 },
  tagged: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  store: { padding: look.edge, paddingBottom: 0, flexDirection: 'row' },
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 10,
    paddingBottom: 10 + device.insets.bottom,
    backgroundColor: look.card,
  },
});
