import type { NativeScrollEvent } from 'react-native';
import { ask } from '~/api/ask';
import { Base64 } from '~/core/util/base64';
import { deepEqual } from '~/core/util/equal';
import * as validate from '../form/validate';
import { delayFunc, onceFunc } from '../guards';
import { formatRichText, formatVopText } from '../html/richText';
import * as login from './account/loggedIn';

/** Whether a list stands at its top or has reached its bottom. */
function handleScrollView(event: { nativeEvent: NativeScrollEvent }, edge: 'top' | 'bottom'): boolean {
  const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
  if (edge === 'top') return contentOffset.y === 0;
  return Math.floor(contentOffset.y + layoutMeasurement.height) + 2 >= Math.floor(contentSize.height);
}

/** Puts goods into the customer's browsing footprint. */
function customerGoodsfootmarkRecordFn(skuId?: string): void {
  if (!skuId || !login.isLoginOrNotOpen()) return;
  void ask('GET /customer/goodsfootmark/record/:skuId', { skuId });
}

/** The kit's helpers in one place. */
export const TYkit = {
  ...login,
  isDistributorLogin: login.isDistributor,
  /** This mall makes nobody a distributor, or a paying member, when he logs in. */
  setIsDistributor: () => false,
  fetchPaymemberCheckUser: async () => false,
  ...validate,
  delayFunc,
  onceFunc,
  handleScrollView,
  deepEqual,
  /** Goods without a delivery: virtual goods and electronic cards. */
  isVirtualGoods: (goodsType?: number) => goodsType === 1 || goodsType === 2,
  formatRichText,
  formatVopText,
  Base64,
  /** The whole answer: its `context` is the server's clock in milliseconds. */
  queryServerTime: () => ask('GET /system/queryServerTime'),
  customerGoodsfootmarkRecordFn,
};
