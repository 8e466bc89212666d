import type { NativeScrollEvent } from 'react-native';
import { ask } from '~/api/ask';
import { Base64 } from '~/core/util/base64';
import { deepEqual } from '~/core/util/equal';
import * as validate from '../form/validate';
import { delayFunc, onceFunc } from '../guards';
import { formatRichText, formatVopText } from '../html/richText';
import * as login from './account/loggedIn';

/** Whether a list is scrolled to its top, or to its bottom. */
function handleScrollView(event: { nativeEvent: NativeScrollEvent }, edge: 'top' | 'bottom'): boolean {
  const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
  if (edge === 'top') return contentOffset.y === 0;
  return Math.floor(contentOffset.y + layoutMeasurement.height) + 2 >= Math.floor(contentSize.height);
}

/** Adds goods to the customer's browsing history. */
function customerGoodsfootmarkRecordFn(skuId?: string): void {
  if (!skuId || !login.isLoginOrNotOpen()) return;
  void ask('GET /customer/goodsfootmark/record/:skuId', { skuId });
}

/** The kit's helper functions in one object. */
export const TYkit = {
  ...login,
  isDistributorLogin: login.isDistributor,
  /** In this mall a login never makes a customer a distributor or a paying member. */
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
  /** Returns the whole answer; its `context` is the server's clock in milliseconds. */
  queryServerTime: () => ask('GET /system/queryServerTime'),
  customerGoodsfootmarkRecordFn,
};
