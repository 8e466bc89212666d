import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ask } from '~/api/ask';
import type { InvoiceApplyRecord } from '~/api/records/invoices';
import { imageAddress } from '~/core/imageAddress';
import { tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { openOutside } from '~/platform/openOutside';
import { getDownloadUrl } from '~/tykit/biz/downloadUrl';
import { CALLED_OFF, FAILED, invoiceStateText, ORDINARY } from '~/tykit/biz/invoice/applications';
import { Price } from '~/tykit/biz/price/Price';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { FormItem } from '~/tykit/form/FormItem';
import { look } from '~/tykit/look';
import { Card } from '~/tykit/page/Card';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { extensionOf, linksTo } from './files';

/** An invoice that the buyer has applied for, with its state and its files. */
export default function InvoiceDetail({ route }: ScreenProps<'InvoiceDetail'>) {
  const { id = '' } = route.params;
  return (
    <LoadedPage title="开票详情" load={() => ask('GET /orderapplyinvoicerecord/:id', { id })}>
      {({ orderApplyInvoiceRecordVO }) => <InvoiceDetailInfo {...orderApplyInvoiceRecordVO} />}
    </LoadedPage>
  );
}

function InvoiceDetailInfo({ fileList = [], orderNo = '', ...record }: Partial<InvoiceApplyRecord>) {
  const links = linksTo(fileList);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Facts title="开票信息" rows={factsOf(record)} />
      <Facts title="关联订单" rows={[['订单编号', orderNo.split(',').join('\n')]]} />
      {links.length > 0 && (
        <Facts
          title="发票附件"
          rows={links.map((link, at) => {
            const name = `附件${at + 1}${extensionOf(link)}`;
            return [name, <Download key={link} name={name} link={link} />];
          })}
        />
      )}
    </ScrollView>
  );
}

type Fact = [label: string, value: ReactNode];

function factsOf(record: Omit<Partial<InvoiceApplyRecord>, 'fileList' | 'orderNo'>): Fact[] {
  const { applyNo, invoiceState, createTime, invoiceAmount, invoiceType, invoiceTitle } = record;
  return [
    ['开票申请单号', applyNo || '-'],
    ['开票状态', invoiceStateText(invoiceState) || '-'],
    ...(invoiceState === CALLED_OFF ? [['取消原因', record.cancelReason || '-'] satisfies Fact] : []),
    ['申请时间', createTime ? formatDate(createTime) : '-'],
    ...(invoiceState === FAILED ? [['失败原因', record.failReason || '-'] satisfies Fact] : []),
    ['开票金额', <Price key="amount" price={invoiceAmount} />],
    ['发票类型', invoiceType || ORDINARY],
    ['发票抬头', invoiceTitle || '-'],
  ];
}

const Facts = ({ title, rows }: { title: string; rows: readonly Fact[] }) => (
  <Card title={title}>
    {rows.map(([label, value]) => (
      <FormItem key={label} labelName={label} placeholder={value} itemStyle={styles.row} />
    ))}
  </Card>
);

function Download({ name, link }: { name: string; link: string }) {
  const download = async () => {
    const address = imageAddress(await getDownloadUrl(link));
    if (!address) return tip('获取下载链接失败');
    await openOutside(address);
  };
  return (
    <SlowTap label={`下载${name}`} reach={12} onPress={download}>
      <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>下载</Text>
    </SlowTap>
  );
}

const styles = StyleSheet.create({
  page: { padding: look.edge, gap: look.edge },
  row: { minHeight: 36, borderBottomWidth: 0 },
});
