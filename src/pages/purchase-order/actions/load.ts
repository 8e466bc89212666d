import { ask } from '~/api/ask';
import type { CartRequest } from '~/api/records/cart';
import { msg } from '~/core/msg';
import { heard, succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { withExtras } from '~/core/util/inTime';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { askCart } from '~/tykit/biz/cart/askCart';
import { countsSent } from '~/tykit/biz/cart/countQueue';
import { checkRecommendAuth } from '~/tykit/biz/statistics/services';
import { type CartAddress, cartMain, change } from '../constant';
import { fnClassificationOperation } from '../rules/blocks';
import { findAddressListFn } from './address';
import { fnCalculateDiscountDetail } from './discount';
import { closeLayerOfNothing } from './layers';
import { tickedElsewhere } from './selection';

function placeOf(address: CartAddress | undefined): CartRequest['address'] {
  if (!address) return undefined;
  const { provinceId, cityId, areaId, streetId, latitude: lat, longitude: lng, addressInfo } = address;
  return { provinceId, cityId, areaId, streetId, lat, lng, detailAddress: addressInfo };
}

/** The chosen offers of exchange purchases; of a cart that comes first after the app's start, those that the device has kept. */
async function offersChosen(): Promise<string[]> {
  const kept = await storage.getJson<string[]>(cache.SHOP_CART_PREFERENTIAL_ID);
  const { isWMLoading, checkedPreferentialIdList } = cartMain.read();
  return isWMLoading && kept ? kept : checkedPreferentialIdList;
}

let isTold = false;
/** Whether it is this screen that has the cart counted again. */
export const isTelling = (): boolean => isTold;
function tellBadge(): void {
  isTold = true;
  msg.emit('purchaseNum:refresh');
  isTold = false;
}

/** Only the newest load counts. */
let latest: Promise<void> | undefined;
let isRenewed = true;
/** Waits for the cart as it was asked for last, and asks once more when it did not come. False when it still doesn't. */
export async function loaded(): Promise<boolean> {
  await latest;
  if (!isRenewed) await init();
  return isRenewed;
}

/**
 * Loads the cart: the address first, since prices and stock depend on it. What the buyer has ticked and chosen stays, as far
 * as it is still there. A cart that does not come leaves the one that is there.
 */
export function init(): Promise<void> {
  const own: Promise<void> = Promise.resolve().then(load);
  const isOver = () => latest !== own;
  latest = own;
  return own;

  async function load(): Promise<void> {
    await countsSent();
    if (isOver()) return latest;
    const address = await findAddressListFn();
    const before = cartMain.read();
    const recommends = checkRecommendAuth();
    const [answer, isOpenRecommend = before.isOpenRecommend, added = [], customer] = await withExtras(
      askCart(placeOf(address)),
      recommends,
      tickedElsewhere(),
      isLoginOrNotOpen() ? ask('GET /customer/customerCenter') : undefined,
    );
    const offers = await offersChosen();
    if (isOver()) return latest;
    // A count was changed meanwhile: the answer may not know of it.
    const { goodsInfoList, checkedIds, isEdit } = cartMain.read();
    if (before.goodsInfoList !== goodsInfoList) return load();
    isRenewed = succeeded(answer);
    if (!succeeded(answer)) {
      // Where nothing is, the screen itself says so.
      if (goodsInfoList.length) tipFailure(answer);
      return change({ failure: goodsInfoList.length ? undefined : answer, isWMLoading: false });
    }
    const unticked = before.checkedIds.filter((id) => !checkedIds.includes(id));
    change({
      ...fnClassificationOperation(answer.context),
      // What a visitor has ticked may still be on its way into the customer's cart.
      checkedIds: [...new Set([...checkedIds, ...added.filter((id) => !unticked.includes(id))])],
      checkedPreferentialIdList: offers,
      // Who has thrown out everything buys next.
      isEdit: isEdit && Boolean(answer.context.goodsInfos?.length),
      currentAddressInfo: address,
      pointsAvailable: isLoginOrNotOpen()
        ? heard(customer, ({ pointsAvailable = 0 }) => pointsAvailable, before.pointsAvailable)
        : undefined,
      isOpenRecommend,
      failure: undefined,
      isWMLoading: false,
    });
    closeLayerOfNothing();
    tellBadge();
    void fnCalculateDiscountDetail({ isAnew: true });
    // On a slow line this answer comes after the cart has been drawn.
    void recommends.then((isOpen) => cartMain.set({ isOpenRecommend: isOpen }));
  }
}
