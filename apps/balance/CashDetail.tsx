import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ask } from '../../api/ask';
import type { CustomerDrawCashVO } from '../../api/records/money';
import { msg } from '../../core/msg';
import { alertFailure, isAnswered, succeeded } from '../../core/request/answer';
import type { ScreenProps } from '../../core/routes';
import { theme } from '../../core/theme';
import { formatDate } from '../../core/util/date';
import { fmoney } from '../../core/util/format';
import { LongButton } from '../../tykit/buttons/LongButton';
import { FormItem } from '../../tykit/form/FormItem';
import { Rows } from '../../tykit/form/Rows';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';
import { callOff } from './callOff';
import { drawCashStatusText, isOpen } from './status';
import { WeChatAccount } from './WeChatAccount';

const toRecords = () => msg.emit('router: goToNext', { routeName: 'BalanceCashRecord' });

/** One application to withdraw money. While it awaits its audit it can be called off. */
export default function CashDetail({ route }: ScreenProps<'CashDetail'>) {
  const { drawCashId = '' } = route.params;
  const [detail, setDetail] = useState<CustomerDrawCashVO>();
  const [isFailed, setFailed] = useState(false);
  const load = useCallback(async () => {
    setFailed(false);
    const answer = await ask('GET /draw/cash/detail/:dcId', { dcId: drawCashId });
    if (succeeded(answer)) return setDetail(answer.context.customerDrawCashVO ?? { drawCashId });
    setFailed(true);
    if (isAnswered(answer)) alertFailure(answer, toRecords);
  }, [drawCashId]);
  useEffect(() => void load(), [load]);

  const calledOff = () => {
    toRecords();
    msg.emit('router: refreshRoute', { routeName: 'BalanceCashRecord' });
  };
  const rows: [label: string, value: ReactNode][] = detail
    ? [
        ['提现状态', drawCashStatusText(detail)],
        ['提现方式', detail.drawCashChannel === 0 ? '微信钱包' : '支付宝'],
        ['提现单号', detail.drawCashNo],
        ['申请时间', detail.applyTime && formatDate(detail.applyTime)],
        ['提现账户', <WeChatAccount key="account" name={detail.drawCashAccountName} />],
        ['提现金额', `¥${fmoney(detail.drawCashSum)}`],
        ['申请备注', detail.drawCashRemark || '无'],
        ...(detail.auditStatus === 1 ? [['驳回原因', detail.rejectReason || '无'] as [string, string]] : []),
      ]
    : [];
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="提现详情" />
      {isFailed && <LoadFailed onRetry={() => void load()} />}
      {!detail && !isFailed && <Loading />}
      <ScrollView>
        <Rows>
          {rows.map(([label, value], at) => (
            <FormItem
              key={label}
              labelName={label}
              placeholder={value}
              textStyle={at === 0 && { color: theme.getThemeColor() }}
            />
          ))}
        </Rows>
      </ScrollView>
      {detail && isOpen(detail) && <LongButton text="取消申请" onClick={() => callOff(drawCashId, calledOff)} />}
    </View>
  );
}
