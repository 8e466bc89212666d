import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { type CartLayer, cartMain, change } from '../constant';
import type { FilterStatus } from '../rules/blocks';
import { partsOf } from '../rules/exchange';
import type { GiftChoice } from '../rules/gifts';
import { fnCalculateDiscountDetail } from './discount';

/** Opens a layer in place of the current one, or closes it. Layers also cover the tab bar. */
function show(layer: CartLayer | undefined): void {
  msg.emit('app:bottomVisible', { key: 'PurchaseOrder', visible: Boolean(layer) });
  cartMain.set({ layer });
}
export const openLayer = (layer: CartLayer): void => show(layer);
export const closeLayer = (): void => show(undefined);

/** Closes a chooser that still waits for its goods, so that it doesn't open over the buyer's next step. */
export function dropAwaited(): void {
  const { layer, spuGoodsDetailInfos } = cartMain.read();
  if (layer?.kind === 'spec' && !spuGoodsDetailInfos) closeLayer();
}

/** Closes a layer whose goods or promotion have left the cart. */
export function closeLayerOfNothing(): void {
  const { layer, lines, stores, freights, preferentialDetailObj } = cartMain.read();
  const isThere = () => {
    switch (layer?.kind) {
      case 'promotion':
      case 'spec':
        return layer.goodsInfoId in lines;
      case 'gift':
        return stores.some(({ goodsGroupList }) => goodsGroupList.some(({ key }) => key === layer.groupKey));
      case 'exchange':
        return layer.marketingId in preferentialDetailObj;
      case 'freight':
        return layer.storeId in freights;
      default:
        return true;
    }
  };
  if (!isThere()) closeLayer();
}

export const changeFilterModal = (): void => cartMain.set({ filterVisible: !cartMain.read().filterVisible });
/** Choosing the same filter again removes it. */
export function changeFilterStatus(status: FilterStatus): void {
  change({ filterStatus: cartMain.read().filterStatus === status ? null : status, filterVisible: false });
}

/** Stores the gifts that the buyer has chosen for a promotion. */
export function onReceiveGiftConfirmClick(marketingId: string, choice: GiftChoice): void {
  change({ giftInfosObj: { ...cartMain.read().giftInfosObj, [marketingId]: choice } });
  closeLayer();
}

async function takeOffers(checkedPreferentialIdList: string[]): Promise<void> {
  change({ checkedPreferentialIdList });
  await Promise.all([
    storage.setJson(cache.SHOP_CART_PREFERENTIAL_ID, checkedPreferentialIdList),
    fnCalculateDiscountDetail(),
  ]);
}

/** Replaces the chosen offers of one exchange purchase. */
export async function submitPreferentialGoodsItem(marketingId: string, ids: readonly string[]): Promise<void> {
  const others = cartMain.read().checkedPreferentialIdList.filter((id) => partsOf(id).marketingId !== marketingId);
  closeLayer();
  await takeOffers([...others, ...ids]);
}
export const onDeleteGoodsPreferentialClick = (id: string): Promise<void> =>
  takeOffers(cartMain.read().checkedPreferentialIdList.filter((one) => one !== id));
