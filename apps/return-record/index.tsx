import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { RefundOrderResponse } from '~/api/records/returns';
import type { ApiResponse } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { withExtras } from '~/core/util/inTime';
import { useHasPoints } from '~/tykit/biz/returns/useHasPoints';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { dueOf, refundRows } from './rows';

/** The refunds of a return. */
export default function ReturnRecord({ route }: ScreenProps<'ReturnRecord'>) {
  const { rid = '', returnFlowState } = route.params;
  const { hasPoints, askPoints } = useHasPoints();
  const load = async (): Promise<ApiResponse<Omit<RefundsProps, 'hasPoints'>>> => {
    const [[answer, state]] = await withExtras(
      Promise.all([ask('GET /return/refundOrder/:rid', { rid }), returnFlowState ?? stateOf(rid)]),
      askPoints(),
    );
    const refunds = answer.context?.refundOrderResponseList ?? [];
    return { ...answer, context: { refunds, isDone: state === 'COMPLETED' } };
  };
  return (
    <LoadedPage title="退款记录" load={load}>
      {(record) => <Refunds {...record} hasPoints={hasPoints} />}
    </LoadedPage>
  );
}

/** Loads the state of the return, since a link contains only the return's number. */
async function stateOf(rid: string): Promise<string | undefined> {
  const { context } = await ask('POST /return/:rid', { rid });
  return context?.returnFlowState;
}

interface RefundsProps {
  refunds: readonly RefundOrderResponse[];
  isDone: boolean;
  hasPoints: boolean;
}

function Refunds({ refunds, isDone, hasPoints }: RefundsProps) {
  if (!refunds.length) return <TYEmpty emptyImg="receipt" desc="暂无退款记录哦～" />;
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <Rows>
        <FormItem labelName="应退金额" placeholder={dueOf(refunds)} textStyle={{ color: theme.getThemeColor() }} />
      </Rows>
      {refunds.map((refund, at) => (
        <Rows key={at}>
          {refundRows(refund, isDone, hasPoints).map(([label, value]) => (
            <FormItem key={label} labelName={label} placeholder={value} />
          ))}
          {isDone && refund.fudianCardPrice !== 0 && <Cards of={refund} />}
        </Rows>
      ))}
    </ScrollView>
  );
}

/** The refunded amounts by welfare-point card. */
const Cards = ({ of: { fudianCardItemList = [] } }: { of: RefundOrderResponse }) => (
  <View style={styles.cards}>
    {fudianCardItemList.map(({ activityName, fudianCode = '', returnPrice }, at) => (
      <View key={at} style={styles.card}>
        <Icon name="card" size={28} color={theme.getThemeColor()} />
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={1}>{activityName}</Text>
          <Text style={styles.note}>卡号：{fudianCode}</Text>
          <Text style={styles.note}>
            本次实退：<Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{addZero(returnPrice)}</Text>
          </Text>
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  cards: { padding: look.edge, gap: look.gap },
  card: {
    padding: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.ground,
  },
  note: { fontSize: 12, color: look.soft },
});
