import { ThirdPlatformType } from '~/api/records/goods';
import type { ReturnApplyLine } from '~/api/records/returns';
import type { TradeItemVO } from '~/api/records/trade';
import { div, mul, sub } from '~/core/util/decimal';
import { addZeroFloor } from '~/core/util/format';
import { priceText } from '~/tykit/biz/orders/OrderSkuList';

/** Rounds down to whole cents. */
export const wholeCents = (amount: number): number => Number(addZeroFloor(amount));

/** The value of one piece. Refunds are paid in whole cents, so the last piece of a line takes the remaining cents. */
function unitPrice({ splitPrice = 0, num, canReturnNum }: TradeItemVO): number {
  const each = div(splitPrice, num);
  return canReturnNum === 1 ? sub(splitPrice, mul(wholeCents(each), num - 1)) : each;
}

/** The initial state of a line: everything that can still be returned. */
export function applyLine(line: TradeItemVO): ReturnApplyLine {
  const { num, canReturnNum = 0, points = 0, cancelFlag, thirdPlatformType } = line;
  const isJd = thirdPlatformType === ThirdPlatformType.JD;
  return {
    ...line,
    skuBuyNum: num,
    num: canReturnNum,
    price: unitPrice(line),
    skuPoint: wholeCents(div(points, num)),
    disabled: isJd && canReturnNum > 0,
    canRefund: !isJd || (canReturnNum > 0 && Boolean(cancelFlag)),
    canReturn: !isJd || (canReturnNum > 0 && !cancelFlag),
  };
}

/** The value of one piece as text, in whole cents. */
export const pieceText = ({ price, skuPoint, ...line }: ReturnApplyLine): string =>
  priceText({ ...line, price: wholeCents(price), points: skuPoint });

/** The lines that an application for one of them covers. JD can only cancel its order as a whole. */
export function linesWith(lines: readonly ReturnApplyLine[], skuId: string): ReturnApplyLine[] {
  const wanted = lines.find((line) => line.skuId === skuId);
  if (!wanted) return [];
  const isWhole = wanted.canRefund && wanted.thirdPlatformType === ThirdPlatformType.JD;
  return lines
    .filter((line) => line === wanted || (isWhole && line.thirdPlatformSubOrderId === wanted.thirdPlatformSubOrderId))
    .map((line) => ({ ...line, skuChecked: true }));
}

/** Ticks every line that can be chosen, or unticks all. */
export const checkEvery = (lines: readonly ReturnApplyLine[], skuChecked: boolean): ReturnApplyLine[] =>
  lines.map((line) => ({ ...line, skuChecked: skuChecked && !line.disabled }));

/** Freshly loaded lines with the earlier choice, limited to the quantities that are left. */
export const keepChoice = (lines: readonly ReturnApplyLine[], before: readonly ReturnApplyLine[]): ReturnApplyLine[] =>
  lines.map((line) => {
    const earlier = before.find(({ skuId }) => skuId === line.skuId);
    return earlier ? { ...line, skuChecked: earlier.skuChecked, num: Math.min(earlier.num, line.num) } : line;
  });

export const chosenOf = (lines: readonly ReturnApplyLine[]): ReturnApplyLine[] =>
  lines.filter(({ skuChecked, num }) => skuChecked && num > 0);

/** The error text for the quantity of a chosen line. */
export function countFault({ skuChecked, num, canReturnNum = 0 }: ReturnApplyLine): string | undefined {
  if (!skuChecked) return undefined;
  if (num > canReturnNum) return `可退数量${canReturnNum}`;
  return num === 0 ? '退货数量不可小于1' : undefined;
}
