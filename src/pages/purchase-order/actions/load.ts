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

/** Ids of the chosen exchange offers. For the first cart after the app's start they come from the device. */
async function offersChosen(): Promise<string[]> {
  const kept = await storage.getJson<string[]>(cache.SHOP_CART_PREFERENTIAL_ID);
  const { isWMLoading, failure, checkedPreferentialIdList } = cartMain.read();
  return (isWMLoading || failure) && kept ? kept : checkedPreferentialIdList;
}

let isTold = false;
/** True while this screen itself sends 'purchaseNum:refresh', which must not reload its cart. */
export const isTelling = (): boolean => isTold;
function tellBadge(): void {
  isTold = true;
  msg.emit('purchaseNum:refresh');
  isTold = false;
}

/** The latest load. Earlier ones are dropped. */
let latest: Promise<void> | undefined;
// After a logout nothing of this customer's cart may appear again.
msg.on('router: clear', () => {
  latest = undefined;
});
let isRenewed = true;
/** Waits for the latest load, and loads again if it failed. Returns false if that fails too. */
export async function loaded(): Promise<boolean> {
  await latest;
  if (!isRenewed) await init();
  return isRenewed;
}

/**
 * Loads the cart. The address comes first, because prices and stock depend on it. Ticks and choices are kept as far as
 * their goods are still there. If loading fails, the old cart stays.
 */
export function init(): Promise<void> {
  const loading: Promise<void> = Promise.resolve().then(load);
  const isOver = () => latest !== loading;
  latest = loading;
  return loading;

  async function load(): Promise<void> {
    const address = await findAddressListFn();
    // After the address: counts that change while it loads must reach the mall before the question for the cart.
    await countsSent();
    if (isOver()) return latest;
    const before = cartMain.read();
    const recommends = checkRecommendAuth();
    const [answer, added = [], customer] = await withExtras(
      askCart(placeOf(address)),
      tickedElsewhere(),
      isLoginOrNotOpen() ? ask('GET /customer/customerCenter') : undefined,
    );
    const offers = await offersChosen();
    if (isOver()) return latest;
    // A count has changed since the request, so the answer may be out of date.
    const { goodsInfoList, checkedIds, isEdit } = cartMain.read();
    if (before.goodsInfoList !== goodsInfoList) return load();
    isRenewed = succeeded(answer);
    if (!succeeded(answer)) {
      // An empty screen shows the failure itself.
      if (goodsInfoList.length) tipFailure(answer);
      return change({ failure: goodsInfoList.length ? undefined : answer, isWMLoading: false });
    }
    const unticked = before.checkedIds.filter((id) => !checkedIds.includes(id));
    change({
      ...fnClassificationOperation(answer.context),
      // Keep ticks of lines that aren't in the cart yet: a visitor's cart may still be merging into the customer's.
      checkedIds: [...new Set([...checkedIds, ...added.filter((id) => !unticked.includes(id))])],
      checkedPreferentialIdList: offers,
      // An emptied cart leaves the edit mode, so that the next goods can be bought.
      isEdit: isEdit && Boolean(answer.context.goodsInfos?.length),
      currentAddressInfo: address,
      pointsAvailable: isLoginOrNotOpen()
        ? heard(customer, ({ pointsAvailable = 0 }) => pointsAvailable, before.pointsAvailable)
        : undefined,
      failure: undefined,
      isWMLoading: false,
    });
    // Offers whose goods were ordered must not return with the next goods of their promotion.
    void storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, cartMain.read().checkedPreferentialIdList);
    closeLayerOfNothing();
    tellBadge();
    void fnCalculateDiscountDetail({ isAnew: true });
    // The cart doesn't wait for this answer, which only adds recommendations below the goods.
    void recommends.then((isOpen) => cartMain.set({ isOpenRecommend: isOpen }));
  }
}
