import { ThirdPlatformType } from '~/api/records/goods';
import type { RefundCause, ReturnApplyRequest } from '~/api/records/returns';
import { tip } from '~/core/msg';
import { addZero } from '~/core/util/format';
import { validator } from '~/tykit/form/validator';
import { type Application, isCollected } from './application';

/** The buyer's entries in the form. */
export interface Filled {
  selectedReturnState: string;
  selectedReturnReason: string;
  selectedReturnWay: string;
  returnReasonList: readonly RefundCause[];
  description: string;
  /** The addresses of the pictures. */
  images: readonly string[];
  /** The address at which the goods are collected. */
  returnAddress?: { id: string; text: string };
}

/** Checks the entries, and tells the buyer what is missing. */
export function isComplete(application: Application, filled: Filled): boolean {
  const { returnType, lines } = application;
  const has = (value: string, label: string) => validator(value, label, { required: true });
  if (returnType === 'REFUND' && !has(filled.selectedReturnState, '货物状态')) return false;
  if (!has(filled.selectedReturnReason, '退款原因')) return false;
  const fault = !lines.some(({ num }) => num > 0) && '请选择退货商品';
  if (fault) tip(fault);
  if (fault || (returnType === 'RETURN' && !has(filled.selectedReturnWay, '退货方式'))) return false;
  const isPlaceless = isCollected(application, filled.selectedReturnWay) && !filled.returnAddress;
  if (isPlaceless) tip('请选择上门取件地址');
  return !isPlaceless;
}

const RECEIVED = '1';

export function requestOf(application: Application, filled: Filled): ReturnApplyRequest {
  const { tid, returnType, lines, returnPreferentialIds, totalPrice, isCarrierOnly } = application;
  const { selectedReturnWay: way, images, description } = filled;
  const cause = filled.returnReasonList.find(({ id }) => id === filled.selectedReturnReason);
  return {
    tid,
    ...(returnType === 'REFUND' && {
      goodsInfoState: filled.selectedReturnState === RECEIVED ? 'RECEIVED' : 'NOT_RECEIVED',
    }),
    refundCause: { id: cause?.id ?? '', cause: cause?.cause ?? '', sort: cause?.sort },
    images: images.map((url, at) => JSON.stringify({ uid: at + 1, status: 'done', url })),
    ...(isCollected(application, way) && {
      consigneeId: filled.returnAddress?.id,
      thirdPlatformType: ThirdPlatformType.JD,
    }),
    ...(returnType === 'RETURN' && { returnWay: { [isCarrierOnly ? '1' : way]: 0 } }),
    description: description.trim(),
    returnItems: lines.filter(({ num }) => num > 0),
    returnPreferentialIds: [...returnPreferentialIds],
    returnPrice: { applyStatus: false, applyPrice: 0, totalPrice: addZero(totalPrice) },
  };
}
