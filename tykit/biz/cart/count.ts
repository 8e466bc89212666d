import { fresh } from '../../../api/operation';
import { Fetch } from '../../../core/request/fetch';

/** How many kinds of goods are in the customer's cart. */
export const fetchPurchaseCount = () => Fetch<number>(fresh('/site/countGoods'));
