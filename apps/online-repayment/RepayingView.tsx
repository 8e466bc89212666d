import { ScrollView, StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { RepayAccount } from '~/api/records/credit';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { cancelRepayment } from '~/tykit/biz/credit/cancelRepayment';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';

/** The repayment under way. An online repayment can be paid or cancelled, a transfer awaits its audit. */
export function RepayingView({ account, reload }: { account: Partial<RepayAccount>; reload: () => Promise<unknown> }) {
  const { customerCreditRepayVO: repayment = {}, tradeVOList = [] } = account;
  const { repayOrderCode = '', repayWay, repayTime, repayFile } = repayment;
  const isTransfer = repayWay === 1;
  const isAccented = { color: theme.getThemeColor() };

  const cancel = () =>
    cancelRepayment(repayOrderCode, () => {
      tip('已取消还款');
      return reload();
    });
  const goOn = async () => {
    const answer = await ask('GET /credit/repay/checkRepay');
    if (succeeded(answer)) return msg.emit('router: goToNext', { routeName: 'CreditPay', repayOrderCode });
    tipFailure(answer);
    await reload();
  };
  const askFirst = () =>
    Confirm({
      title: '确认取消还款？',
      text: '取消后本次还款信息将作废',
      cancelText: '取消',
      okText: '确定',
      okFn: cancel,
    });
  return (
    <>
      <ScrollView>
        <Rows>
          <FormItem labelName="还款方式" placeholder={isTransfer ? '线下支付' : '线上支付'} />
          <FormItem labelName="还款状态" placeholder={isTransfer ? '待审核' : '还款中'} textStyle={isAccented} />
          <FormItem labelName="授权额度" placeholder={`¥${addZero(repayment.creditAmount)}`} />
          <FormItem labelName="剩余待还" placeholder={`¥${addZero(repayment.totalRepayAmount)}`} />
          <FormSelect
            label="已经关联订单"
            labelStyle={{ fontSize: 12 }}
            textStyle={{ fontSize: 12 }}
            selected={{ value: String(tradeVOList.length) }}
            onPress={() => msg.emit('router: goToNext', { routeName: 'CreditAssociateOrder', repayOrderCode })}
          />
          <FormItem
            labelName="订单还款金额"
            placeholder={`¥${addZero(repayment.repayAmount)}`}
            textStyle={isAccented}
          />
          <FormItem labelName="还款说明" placeholder={repayment.repayNotes || '无'} />
          {isTransfer && (
            <>
              <FormItem labelName="还款时间" placeholder={repayTime && formatDate(repayTime)} />
              <FormItem
                labelName="附件"
                itemStyle={repayFile ? styles.voucher : undefined}
                placeholder={
                  repayFile ? <TYImage zoom src={repayFile} resizeMode="cover" style={styles.picture} /> : '无'
                }
              />
            </>
          )}
        </Rows>
      </ScrollView>
      {!isTransfer && (
        <BottomBar>
          <ButtonPair other={{ text: '取消还款', onPress: askFirst }} main={{ text: '下一步', onPress: goOn }} />
        </BottomBar>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  voucher: { paddingVertical: look.gap },
  picture: { width: 60, height: 60, borderRadius: 4 },
});
