import { ThirdPlatformType } from '~/api/records/goods';
import type { ReturnOrderVO } from '~/api/records/returns';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { isCollected, stateText, typeText } from '~/tykit/biz/returns/states';

type Detail = Partial<ReturnOrderVO>;
export type Fact = readonly [label: string, value: string, tag?: string];

const OTHER_SOURCE = 0;
const isFrom = (source: number, { thirdPlatformType }: Detail) => thirdPlatformType === source;

const REASONS: Record<string, string> = {
  REJECT_RECEIVE: '拒绝收货原因',
  REJECT_REFUND: '拒绝退款原因',
  VOID: '作废原因',
};

export function stateFacts(detail: Detail, rejectReason: string): Fact[] {
  const { returnFlowState = '', tid = '', thirdPlatformOrderId, id = '', platform, createTime } = detail;
  const reason = REASONS[returnFlowState];
  return [
    ['退单状态', stateText(detail)],
    ...(reason ? [[reason, rejectReason] as const] : []),
    ['订单号', tid],
    ...(thirdPlatformOrderId ? [['渠道订单号', thirdPlatformOrderId] as const] : []),
    ['退单号', id, platform === 'CUSTOMER' ? undefined : '代客'],
    ['退单时间', createTime ? formatDate(createTime) : ''],
  ];
}

const firstOf = (map: Record<string, string> = {}): string => Object.values(map)[0] ?? '';

function addressFact(detail: Detail): Fact[] {
  const collects = isCollected(detail);
  const address = collects && isFrom(ThirdPlatformType.JD, detail) ? detail.pickConsignee : detail.returnAddress;
  if (!address) return [];
  const { name = '', phone = '', detailAddress = '' } = address;
  return [[collects ? '上门取件地址' : '退货地址', `${name} ${phone} ${detailAddress}`]];
}

export function askedFacts(detail: Detail): Fact[] {
  const { goodsInfoState, refundCause, returnReason, returnWay, returnType, description = '' } = detail;
  return [
    ['售后类型', typeText(detail)],
    ['货物状态', goodsInfoState ? (goodsInfoState === 'NOT_RECEIVED' ? '未收到货' : '已收到货') : '无'],
    ['退货原因', refundCause ? (refundCause.cause ?? '').replace(/\s/g, '') : firstOf(returnReason)],
    ...(returnType === 'RETURN' ? [['退货方式', firstOf(returnWay)] as const] : []),
    ...addressFact(detail),
    ['退货说明', description],
    ...(isFrom(OTHER_SOURCE, detail) && detail.thirdSellerAgreeMsg
      ? [['商家留言', detail.thirdSellerAgreeMsg] as const]
      : []),
  ];
}

/** The requested and the refunded amounts for each kind of money. */
export function amountFacts(
  { returnFlowState, returnPrice = {}, returnPoints = {} }: Detail,
  hasPoints: boolean,
): Fact[] {
  const isDone = returnFlowState === 'COMPLETED';
  const yuan = (amount?: number) => `¥${addZero(amount)}`;
  const { totalPrice, actualReturnPrice, giftCardPrice, fudianCardPrice } = returnPrice;
  const card = (name: string, amount?: number): Fact[] =>
    Number(amount) > 0
      ? [
          [`应退${name}`, yuan(amount)],
          [`实退${name}`, yuan(isDone ? amount : 0)],
        ]
      : [];
  return [
    ['应退金额', yuan(totalPrice)],
    ...(isDone ? [['实退金额', yuan(actualReturnPrice ?? totalPrice)] as const] : []),
    ...(hasPoints
      ? ([
          ['应退积分', `${returnPoints.applyPoints ?? 0}`],
          ['实退积分', `${isDone ? (returnPoints.actualPoints ?? 0) : 0}`],
        ] as const)
      : []),
    ...card('礼品卡', giftCardPrice),
    ...card('福点', fudianCardPrice),
  ];
}
