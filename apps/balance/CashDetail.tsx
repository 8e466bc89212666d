import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerDrawCashVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { alertFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { fmoney } from '~/core/util/format';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { callOff } from './callOff';
import { drawCashStatusText, isOpen } from './status';
import { WeChatAccount } from './WeChatAccount';

const toRecords = () => msg.emit('router: replace', { routeName: 'BalanceCashRecord' });

/** One application to withdraw money. It can be cancelled while it awaits its audit. */
export default function CashDetail({ route }: ScreenProps<'CashDetail'>) {
  const { drawCashId = '' } = route.params;
  const calledOff = () => {
    toRecords();
    msg.emit('router: refreshRoute', { routeName: 'BalanceCashRecord' });
  };
  return (
    <LoadedPage
      title="提现详情"
      load={() => ask('GET /draw/cash/detail/:dcId', { dcId: drawCashId })}
      refused={(answer) => alertFailure(answer, toRecords)}
    >
      {({ customerDrawCashVO: detail = { drawCashId } }) => (
        <>
          <ScrollView>
            <Rows>
              {rowsOf(detail).map(([label, value], at) => (
                <FormItem
                  key={label}
                  labelName={label}
                  placeholder={value}
                  textStyle={at === 0 && { color: theme.getThemeColor() }}
                />
              ))}
            </Rows>
          </ScrollView>
          {isOpen(detail) && (
            <BottomBar>
              <KitButton size="long" type="primaryLine" onPress={() => callOff(drawCashId, calledOff)}>
                取消申请
              </KitButton>
            </BottomBar>
          )}
        </>
      )}
    </LoadedPage>
  );
}

const rowsOf = (detail: CustomerDrawCashVO): [label: string, value: ReactNode][] => [
  ['提现状态', drawCashStatusText(detail)],
  ['提现方式', detail.drawCashChannel === 0 ? '微信钱包' : '支付宝'],
  ['提现单号', detail.drawCashNo],
  ['申请时间', detail.applyTime && formatDate(detail.applyTime)],
  ['提现账户', <WeChatAccount key="account" name={detail.drawCashAccountName} />],
  ['提现金额', `¥${fmoney(detail.drawCashSum)}`],
  ['申请备注', detail.drawCashRemark || '无'],
  ...(detail.auditStatus === 1 ? [['驳回原因', detail.rejectReason || '无'] as [string, string]] : []),
];
