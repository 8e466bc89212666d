import type { ReturnOrderVO } from '~/api/records/returns';
import { addZero } from '~/core/util/format';
import type { OrderSku } from '../orders/OrderSkuList';

/** The goods of a return; its points are those of the whole line. */
export const returnedSkus = ({ returnItems = [] }: Pick<ReturnOrderVO, 'returnItems'>): OrderSku[] =>
  returnItems.map(({ skuId, pic, skuName, specDetails, points = 0, ...line }) => ({
    ...line,
    id: skuId,
    img: pic,
    name: skuName,
    spec: specDetails,
    points: points / (line.num || 1),
  }));

/** What goes back: money, or the points of goods that cost nothing else. */
export const dueText = (money = 0, points = 0): string => (points && !money ? `${points}积分` : `¥${addZero(money)}`);
