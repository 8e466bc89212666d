import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero, addZeroFloor } from '~/core/util/format';
import { FormSelect } from '~/tykit/form/FormSelect';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { card } from '../components/card';
import { type Application, isCollected } from './application';
import { type ReturnFormStore, returnStateList } from './store';

const nameOf = (list: readonly { id: string; name: string }[], id: string) => ({
  value: list.find((one) => one.id === id)?.name,
});

/** "最多可退200积分+￥80.00…": points and gift cards come before the money. */
function mostOf({ points, giftCardPrice, totalPrice }: Application): string {
  const parts = [points && `${points}积分+`, giftCardPrice && `${addZero(giftCardPrice)}礼品卡+`].filter(Boolean);
  return `最多可退${parts.join('')}￥${addZeroFloor(totalPrice)}，如需退运费请联系客服修改退款金额`;
}

/** The reason for the return, the refund, and the way in which the goods go back. */
export const ReturnApplyForm = Relax<ReturnFormStore>()(
  [
    'application',
    'selectedReturnState',
    'selectedReturnReason',
    'selectedReturnWay',
    'returnReasonList',
    'returnWayList',
    'returnAddress',
    'set',
  ],
  ({
    relaxProps: { application, selectedReturnWay: way, returnReasonList, returnWayList, returnAddress, ...store },
  }) => {
    if (!application) return null;
    const { returnType, isPeriodic, totalPrice, points } = application;
    const reason = returnReasonList.find(({ id }) => id === store.selectedReturnReason)?.cause.replace(/\s/g, '');
    const choose = (choosing: 'state' | 'reason' | 'way') => () => store.set({ choosing });
    const collects = isCollected(application, way);
    return (
      <View style={card}>
        {returnType === 'REFUND' && (
          <FormSelect
            label="货物状态"
            placeholder="请选择"
            selected={nameOf(returnStateList, store.selectedReturnState)}
            iconVisible={!isPeriodic}
            disabled={isPeriodic}
            onPress={choose('state')}
          />
        )}
        <FormSelect label="退款原因" placeholder="请选择" selected={{ value: reason }} onPress={choose('reason')} />
        <FormSelect
          label="退款金额"
          selected={{ value: points && !totalPrice ? `${points}积分` : `￥${addZeroFloor(totalPrice)}` }}
          iconVisible={false}
          disabled
          textStyle={{ color: theme.getThemeColor(), fontWeight: '500' }}
          itemStyle={{ borderBottomWidth: 0 }}
        />
        <Note text={mostOf(application)} />
        {returnType === 'RETURN' && (
          <>
            <FormSelect
              label="退货方式"
              placeholder="请选择"
              selected={nameOf(returnWayList, way)}
              itemStyle={way !== '2' && { borderBottomWidth: 0 }}
              onPress={choose('way')}
            />
            {way !== '2' && <Note text="退单审核通过后，您可在退单详情看到退货地址" />}
          </>
        )}
        {collects && (
          <FormSelect
            placeholder="请选择上门取件地址"
            selected={{ value: returnAddress?.text }}
            numberOfLines={2}
            textStyle={{ marginLeft: 0, textAlign: 'left' }}
            onPress={() =>
              msg.emit('router: goToNext', { routeName: 'UserReceiveAddress', prevRouteName: 'ReturnSecondVop' })
            }
          />
        )}
      </View>
    );
  },
);

const Note = ({ text }: { text: string }) => <Text style={styles.note}>{text}</Text>;

const styles = StyleSheet.create({
  note: {
    paddingHorizontal: look.edge,
    paddingBottom: 10,
    fontSize: 12,
    lineHeight: 18,
    color: look.soft,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
});
