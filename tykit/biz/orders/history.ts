import type { NpOrderGoodsVO, NpOrderVO } from '~/api/records/history';
import { theme } from '~/core/theme';

/** The states of orders from the mall's former system, by their codes. */
const HistoryOrderStatus: Record<number, string> = {
  0: '未付款',
  1: '已付款未发货',
  2: '已发货',
  3: '已经收货',
  4: '作废',
  7: '申请退货',
  8: '同意退货',
  9: '拒绝退货',
  10: '确认收货',
  11: '订单结束',
  12: '同意退款',
  13: '拒绝退款',
  14: '已提交退货审核',
  15: '已提交退款审核',
  16: '收货失败',
  17: '已退款',
  18: '申请退款',
  19: '退款处理中',
  20: '商家已收货',
  21: '商家同意退款',
  22: '商家拒绝退款',
  23: '退货boss拒绝退款',
  24: '交易成功',
};
const VOID = 4;

export const historyStatus = ({ orderStatus = -1 }: Partial<NpOrderVO>) => ({
  text: HistoryOrderStatus[orderStatus] ?? '',
  color: orderStatus === VOID ? '#999' : theme.getThemeColor(),
});

/** A former order's goods in the form of today's orders. */
export const lineOf = ({ skuId, pic, orderGoodsInfoName, specDetails }: NpOrderGoodsVO) => ({
  skuId,
  pic,
  skuName: orderGoodsInfoName,
  specDetails,
});
