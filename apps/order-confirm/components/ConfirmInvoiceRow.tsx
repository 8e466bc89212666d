import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { isSameId } from '~/core/util/sameId';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import type { OrderInvoiceInfo } from '~/tykit/biz/checkout/choices';
import { RetryRow } from '~/tykit/biz/checkout/views/RetryRow';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import type { OrderConfirmStore } from '../store';

const PERSON = 1;

export function invoiceText({ type, invoiceStyle }: OrderInvoiceInfo): string {
  if (type === 0) return `普通发票${invoiceStyle === PERSON ? '-个人' : '-单位'}`;
  return type === 1 ? '增值税专用发票' : '不需要发票';
}

/** The invoice for a store's order. */
export const ConfirmInvoiceRow = Relax<OrderConfirmStore, { storeId: Id; supplierId: Id }>()(
  ['orderConfirm', 'purchase', 'unanswered', 'getInvoiceLength', 'saveSessionStorage'],
  ({ storeId, supplierId, relaxProps: { orderConfirm, purchase, unanswered, ...store } }) => {
    const { getInvoiceLength, saveSessionStorage } = store;
    const choice = orderConfirm.find((one) => isSameId(one.storeId, storeId));
    if (!choice?.iSwitch && unanswered.includes('invoices')) return <RetryRow label="发票信息" fontSize={12} />;
    if (!choice?.iSwitch) {
      const text = choice?.iSwitch === undefined ? '--' : '不支持开票';
      return <FormItem labelName="发票信息" placeholder={text} itemStyle={checkoutCards.row} />;
    }
    const open = async () => {
      if (!(await getInvoiceLength())) return;
      await saveSessionStorage('invoice');
      msg.emit('router: goToNext', {
        routeName: 'OrderInvoice',
        supplierId,
        isVirtualGoods: purchase.isVirtualGoods ?? false,
      });
    };
    return (
      <FormSelect
        label="发票信息"
        selected={{ value: invoiceText(choice.invoice) }}
        labelStyle={{ fontSize: 12 }}
        textStyle={{ fontSize: 12 }}
        itemStyle={checkoutCards.row}
        onPress={() => void open()}
      />
    );
  },
);
