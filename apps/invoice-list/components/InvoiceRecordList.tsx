import { View } from 'react-native';
import type { InvoiceApplyRecord } from '~/api/records/invoices';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { ISSUING, invoiceStateText, ORDINARY, showNext } from '~/tykit/biz/invoice/applications';
import { Price } from '~/tykit/biz/price/Price';
import { KitButton } from '~/tykit/buttons/KitButton';
import { cards } from '~/tykit/cards';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { useOpened } from '~/tykit/modal/useOpened';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import { CancelDialog } from './CancelDialog';

/** The invoices that the buyer has applied for. He can cancel them while they are being issued. */
export function InvoiceRecordList() {
  const [dialog, askToCancel] = useOpened<InvoiceApplyRecord>();
  const list = useListLoads();
  return (
    <>
      <TyListView
        url="/orderapplyinvoicerecord/page"
        dataPropsName="context.orderApplyInvoiceRecordVOPage.content"
        toRefresh={list.toRefresh}
        renderRow={(record) => <InvoiceRecordItem record={record} onCancel={() => askToCancel(record)} />}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="您暂时还没有开票哦~" />}
      />
      {dialog && <CancelDialog key={dialog.of.id} id={dialog.of.id} onClose={dialog.close} onCancelled={list.reload} />}
    </>
  );
}

function InvoiceRecordItem({ record, onCancel }: { record: InvoiceApplyRecord; onCancel: () => void }) {
  const { id, createTime, invoiceState, invoiceTitle, invoiceAmount } = record;
  const open = async () => {
    await showNext('1');
    msg.emit('router: goToNext', { routeName: 'InvoiceDetail', id });
  };
  return (
    <View style={cards.card}>
      <View style={cards.line}>
        <Text style={[cards.soft, { flex: 1 }]}>申请时间：{createTime ? formatDate(createTime) : '-'}</Text>
        <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{invoiceStateText(invoiceState)}</Text>
      </View>
      <Text numberOfLines={1}>发票抬头：{invoiceTitle || '-'}</Text>
      <Text>发票类型：{ORDINARY}</Text>
      <View style={cards.line}>
        <Text>开票金额：</Text>
        <Price price={invoiceAmount} />
      </View>
      <View style={[cards.line, { justifyContent: 'flex-end' }]}>
        {invoiceState === ISSUING && (
          <KitButton size="middle" type="greyLine" onPress={onCancel}>
            取消开票
          </KitButton>
        )}
        <KitButton size="middle" type="primaryLine" onPress={open}>
          查看详情
        </KitButton>
      </View>
    </View>
  );
}
