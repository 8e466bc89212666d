import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { RefundOrderResponse } from '~/api/records/returns';
import { isAnswered, succeeded } from '~/core/request/answer';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Actor, Store, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { dueOf, refundRows } from './rows';

type State = {
  /** Absent until they have come. */
  refundOrderResponseList?: readonly RefundOrderResponse[];
  isUnreachable: boolean;
  pointsIsOpen: boolean;
  returnFlowState?: string;
};

class RefundRecordActor extends Actor<State> {
  defaultState(): State {
    return {
      refundOrderResponseList: undefined,
      isUnreachable: false,
      pointsIsOpen: false,
      returnFlowState: undefined,
    };
  }
}

class RefundRecordStore extends Store<State> {
  override bindActor() {
    return [new RefundRecordActor()];
  }
  init = async (rid: string, known?: string): Promise<void> => {
    const [answer, returnFlowState] = await Promise.all([
      ask('GET /return/refundOrder/:rid', { rid }),
      known ?? stateOf(rid),
    ]);
    const refunds = succeeded(answer) ? answer.context.refundOrderResponseList : undefined;
    this.set({ isUnreachable: !isAnswered(answer), refundOrderResponseList: refunds ?? [], returnFlowState });
  };
  basicRules = async (): Promise<void> => {
    const answer = await ask('GET /pointsConfig');
    this.set({ pointsIsOpen: succeeded(answer) && answer.context.status === 1 });
  };
}

/** Whoever comes by a link brings only the return's number. */
async function stateOf(rid: string): Promise<string | undefined> {
  const answer = await ask('POST /return/:rid', { rid });
  return succeeded(answer) ? answer.context.returnFlowState : undefined;
}

/** The refunds of a return. */
class ReturnRecord extends Component<ScreenProps<'ReturnRecord'>> {
  store!: RefundRecordStore;

  #load = () => this.store.init(this.props.route.params.rid ?? '', this.props.route.params.returnFlowState);
  override async componentDidMount() {
    await Promise.all([this.#load(), this.store.basicRules()]);
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="退款记录" />
        {this.#refunds()}
      </View>
    );
  }
  #refunds() {
    const { refundOrderResponseList: refunds, returnFlowState, ...shown } = this.store.state().toObject();
    if (!refunds) return <Loading />;
    if (shown.isUnreachable) return <LoadFailed onRetry={() => void this.#load()} />;
    if (!refunds.length) return <TYEmpty emptyImg="receipt" desc="暂无退款记录哦～" />;
    const isDone = returnFlowState === 'COMPLETED';
    return (
      <ScrollView showsVerticalScrollIndicator={false}>
        <Rows>
          <FormItem labelName="应退金额" placeholder={dueOf(refunds)} textStyle={{ color: theme.getThemeColor() }} />
        </Rows>
        {refunds.map((refund, at) => (
          <Rows key={at}>
            {refundRows(refund, isDone, shown.pointsIsOpen).map(([label, value]) => (
              <FormItem key={label} labelName={label} placeholder={value} />
            ))}
            {isDone && refund.fudianCardPrice !== 0 && <Cards of={refund} />}
          </Rows>
        ))}
      </ScrollView>
    );
  }
}

/** Which cards with welfare points got how much. */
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

export default CacheDecorator()(StoreProvider(RefundRecordStore)(ReturnRecord));
