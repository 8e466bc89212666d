import { fromJS, type MapOf } from 'immutable';
import type { TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { Fact } from './Fact';
import { OrderWrapper } from './OrderWrapper';
import { orderTypeOf } from './open';
import { hasParcels } from './states';

/** With these texts there is nothing to open. */
const NOT_SENT = '未发货';
const NO_INVOICE = ['不需要发票', '跨境订单暂不支持发票'];

/** Links to an order's payment record, deliveries and invoice. */
export function Papers({ order }: { order: TradeVO }) {
  const { id, payInfo } = order;
  const texts = OrderWrapper(fromJS(order) as unknown as MapOf<{ id: string }>);
  const delivery = texts.orderDeliveryState();
  const invoice = texts.orderInvoice();
  const toPayRecord = () =>
    msg.emit('router: goToNext', { routeName: 'PayRecord', tId: id, orderType: texts.orderMType() });
  const toShipRecord = () =>
    msg.emit('router: goToNext', { routeName: 'ShipRecord', tId: id, type: 0, orderType: orderTypeOf(order) });
  const toInvoice = () => msg.emit('router: goToNext', { routeName: 'InvoiceInfo', tid: id });
  return (
    <>
      <Fact
        label="付款记录"
        value={[payInfo?.desc, texts.orderPayState()].filter(Boolean).join(' · ')}
        onPress={toPayRecord}
      />
      {hasParcels(order) && (
        <Fact label="发货记录" value={delivery} onPress={delivery === NOT_SENT ? undefined : toShipRecord} />
      )}
      <Fact label="发票信息" value={invoice} onPress={NO_INVOICE.includes(invoice) ? undefined : toInvoice} />
    </>
  );
}
