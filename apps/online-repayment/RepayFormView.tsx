import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { RepayAccount } from '~/api/records/credit';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { NotesField } from '~/tykit/biz/credit/NotesField';
import { type Prepared, prepared } from '~/tykit/biz/credit/prepared';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { RadioBox } from '~/tykit/check/RadioBox';
import { FormItem } from '~/tykit/form/FormItem';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';

const channels = [
  { id: 0, name: '线上支付' },
  { id: 1, name: '线下支付' },
] as const;

interface RepayFormViewProps {
  account: Partial<RepayAccount>;
  form: Prepared;
  offlinePay: boolean;
  onChange: (form: Prepared) => void;
  reload: () => Promise<unknown>;
}

/** The form for a new repayment: its orders, and the way to pay. */
export function RepayFormView({ account, form, offlinePay, onChange, reload }: RepayFormViewProps) {
  const [isChoosing, setChoosing] = useState(false);
  const { creditAmount, totalRepayAmount } = account.customerCreditRepayVO ?? {};
  const { orderIds, repayAmount, repayNotes, repayType } = form;

  const chooseType = (type: 0 | 1) => {
    setChoosing(false);
    void prepared.keepType(type);
    onChange({ ...form, repayType: type });
  };
  const write = (note: string) => {
    void prepared.keepNote(note);
    onChange({ ...form, repayNotes: note });
  };
  const next = async () => {
    if (!orderIds.length) return tip('请选择关联订单');
    const repayInfo = { orderIds: [...orderIds], repayAmount, repayNotes };
    if (repayType === 1) return msg.emit('router: goToNext', { routeName: 'CreditOffline', repayInfo });
    await submitOnce({
      what: ['repayment', ...orderIds],
      send: () => ask('POST /credit/repay/add', { body: { ...repayInfo, repayWay: 0 } }),
      lookUp: () => ask('GET /credit/repay/account'),
      find: ({ waitRepay, customerCreditRepayVO: repayment }) => waitRepay && repayment?.repayWay !== 1 && repayment,
      place: '还款记录',
      route: { routeName: 'CreditHistory' },
      // Without its number, load the page again: it then shows the repayment under way.
      done: ({ repayOrderCode }) =>
        repayOrderCode ? msg.emit('router: goToNext', { routeName: 'CreditPay', repayOrderCode }) : reload(),
    });
  };

  const money = (amount: number | undefined) => `￥${addZero(amount)}`;
  return (
    <>
      <FormScroll>
        <Rows>
          <FormSelect
            label="还款渠道"
            selected={{ value: channels[repayType].name }}
            iconVisible={offlinePay}
            disabled={!offlinePay}
            onPress={() => setChoosing(true)}
          />
          <FormItem
            labelName="授权额度"
            labelStyle={styles.text}
            textStyle={styles.text}
            placeholder={money(creditAmount)}
          />
          <FormItem
            labelName="剩余还款"
            labelStyle={styles.text}
            textStyle={styles.text}
            placeholder={money(totalRepayAmount)}
          />
        </Rows>
        <Rows>
          <FormSelect
            label="关联订单"
            selected={{ value: orderIds.length ? String(orderIds.length) : '' }}
            placeholder="请选择"
            onPress={() =>
              msg.emit('router: goToNext', { routeName: 'CreditChooseAssociateOrder', selectedOrderIds: [...orderIds] })
            }
          />
          <FormItem
            labelName="订单还款金额"
            labelStyle={styles.text}
            placeholder={money(repayAmount)}
            textStyle={[styles.text, { color: theme.getThemeColor() }]}
          />
        </Rows>
        <NotesField label="还款说明" value={repayNotes} onChange={write} minHeight={66} />
      </FormScroll>
      <SubmitBar text="下一步" onClick={next} />
      <BottomPanel visible={isChoosing} title="还款渠道" onClose={() => setChoosing(false)}>
        <RadioBox data={channels} checked={repayType} onCheck={chooseType} style={{ padding: look.edge }} />
      </BottomPanel>
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14 },
});
