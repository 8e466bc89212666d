import type { ReturnOrderVO } from '~/api/records/returns';
import { addZero } from '~/core/util/format';
import type { OrderSku } from '../orders/OrderSkuList';

/** The lines of a return. The server sends the points of a whole line, so they are divided by its number of pieces. */
export const returnedSkus = ({ returnItems = [] }: Pick<ReturnOrderVO, 'returnItems'>): OrderSku[] =>
  returnItems.map(({ skuId, pic, skuName, specDetails, points = 0, ...line }) => ({
    ...line,
    id: skuId,
    img: pic,
    name: skuName,
    spec: specDetails,
    points: points / (line.num || 1),
  }));

/** The refund as text: money, or points if the goods cost only points. */
export const dueText = (money = 0, points = 0): string => (points && !money ? `${points}积分` : `¥${addZero(money)}`);
