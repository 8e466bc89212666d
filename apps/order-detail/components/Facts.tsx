import { View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { cards } from '../../../tykit/biz/orders/cards';
import { Fact } from '../../../tykit/biz/orders/Fact';
import { orderTypeOf } from '../../../tykit/biz/orders/open';
import { hasParcels } from '../../../tykit/biz/orders/states';
import { copyText } from '../../../tykit/device/copyText';
import { Icon } from '../../../tykit/Icon';
import { TYImage } from '../../../tykit/image/TYImage';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { picturesOf } from '../lines';
import { textsQL } from '../state';
import type { OrderDetailStore } from '../store';

/** Nothing to look at yet. */
const NOT_SENT = '未发货';
const NO_INVOICE = ['不需要发票', '跨境订单暂不支持发票'];

/** The order's number and its papers: payment, deliveries, invoice, remark and pictures. */
export const Facts = Relax<OrderDetailStore>()(
  { detail: 'detail', texts: textsQL, changeAnnexMask: noop },
  ({ relaxProps: { detail, texts, changeAnnexMask } }) => {
    if (!detail) return null;
    const { id, createTime, buyerRemark, payInfo } = detail;
    const sent = texts.orderDeliveryState();
    const invoice = texts.orderInvoice();
    const pictures = picturesOf(detail);
    const toPayRecord = () =>
      msg.emit('router: goToNext', { routeName: 'PayRecord', tId: id, orderType: texts.orderMType() });
    const toShipRecord = () =>
      msg.emit('router: goToNext', { routeName: 'ShipRecord', tId: id, type: 0, orderType: orderTypeOf(detail) });
    const toInvoice = () => msg.emit('router: goToNext', { routeName: 'InvoiceInfo', tid: id });
    return (
      <View style={cards.card}>
        <View style={cards.line}>
          <Text style={cards.soft}>订单编号</Text>
          <Text numberOfLines={1} style={cards.value}>
            {id}
          </Text>
          <Tap label="复制订单编号" reach={12} onPress={() => void copyText(id)}>
            <Icon name="copy" size={14} color={look.soft} />
          </Tap>
        </View>
        {createTime && <Fact label="下单时间" value={createTime} />}
        <Fact
          label="商品清单"
          value={`共${detail.tradeItems.length}种`}
          onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetailSkus', tId: id })}
        />
        <Fact
          label="付款记录"
          value={[payInfo?.desc, texts.orderPayState()].filter(Boolean).join(' · ')}
          onPress={toPayRecord}
        />
        {hasParcels(detail) && (
          <Fact label="发货记录" value={sent} onPress={sent === NOT_SENT ? undefined : toShipRecord} />
        )}
        <Fact label="发票信息" value={invoice} onPress={NO_INVOICE.includes(invoice) ? undefined : toInvoice} />
        {Boolean(buyerRemark) && <Fact label="订单备注" value={buyerRemark ?? ''} lines={5} />}
        {pictures.length > 0 && (
          <View style={[cards.line, { flexWrap: 'wrap', gap: look.gap }]}>
            <Text style={cards.soft}>订单附件</Text>
            {pictures.map((picture, at) => (
              <Tap key={at} label={`附件${at + 1}`} role="imagebutton" onPress={() => changeAnnexMask(at)}>
                <TYImage src={picture} style={{ width: 48, height: 48, borderRadius: 4 }} />
              </Tap>
            ))}
          </View>
        )}
      </View>
    );
  },
);
