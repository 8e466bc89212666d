import { fresh } from '../../../api/operation';
import { Fetch } from '../../../core/request/fetch';
import { path } from '../../../core/request/path';

/**
 * The server remembers which goods a buyer has just put into the cart, so that they are ticked there. The key is the
 * customer's id, or the device's for a visitor.
 */
const change = (method: string, key: string, values: readonly string[]) =>
  Fetch(fresh('/site/goodsInfo/selection'), { method, body: JSON.stringify({ key, values }) });

export const fetchCurrentAddInfo = (key: string) => Fetch<string[]>(path`/site/goodsInfo/selection/${key}`);
export const currentAddCartInfo = (key: string, skuIds: readonly string[]) => change('POST', key, skuIds);
export const currentDelCartInfo = (key: string, skuIds: readonly string[]) => change('DELETE', key, skuIds);
