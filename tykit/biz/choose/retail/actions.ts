import { Keyboard } from 'react-native';
import { msg, tip } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { rememberAdded } from '~/tykit/biz/cart/added';
import { changePurchase } from '~/tykit/biz/cart/purchase';
import type { ButtonAction } from '../sheet/BuyButtons';
import type { CountedSku } from './model';
import type { RetailChooseProps } from './props';
import type { ChoiceHandle } from './useChoice';
import type { Variant } from './variants';

const openGoods = ({ goodsInfoId }: CountedSku) =>
  msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId });

/** Closes the chooser without buying. */
export async function close(props: RetailChooseProps, sku?: CountedSku): Promise<void> {
  try {
    if (props.modalType !== 'purchaseOrder') await props.dataCallBack?.(sku);
  } finally {
    await props.changeSpecVisible?.(false);
    Keyboard.dismiss();
    msg.emit('app:bottomVisible', { key: 'PurchaseOrder', visible: false });
  }
}

/** The actions of the chooser's buttons. They close the chooser, even when the server refuses. */
export function actionsOf(
  props: RetailChooseProps,
  { settled, marketingId, flashSale: sale }: ChoiceHandle,
  { purchase }: Variant,
): Record<ButtonAction, () => unknown> {
  const { businessModel, _didConfirm } = props;
  const hide = () => props.changeSpecVisible?.(false);

  return {
    async add() {
      props._clickGoods?.(2);
      const wasLoggedIn = isLoginOrNotOpen();
      await purchase(settled(), businessModel, props.isList);
      // If the session has just expired, the chooser stays open behind the login and keeps the choice.
      if (!wasLoggedIn || isLoginOrNotOpen()) await hide();
    },

    pay() {
      const sku = settled().goodsInfo;
      if (!sku) return;
      hide();
      if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible', { callBack: () => openGoods(sku) });
      // A parent without a checkout of its own leaves the purchase to the goods' page.
      if (!_didConfirm) return openGoods(sku);
      void storage.remove(cache.ORDER_CONFIRM);
      if (sale) return _didConfirm(sale.id, sale.goodsInfoId, sale.minNum, sku.num, marketingId);
      return _didConfirm(sku, '', '', '', marketingId);
    },

    async confirm() {
      const sku = settled().goodsInfo;
      const { onConfirm, goodsInfoId, delSkuId } = props;
      if (!sku) return tip('请先选择商品规格');
      if (onConfirm) return onConfirm(sku, marketingId);
      if (!goodsInfoId) return;
      const isReplaced = await changePurchase([goodsInfoId], sku, businessModel);
      if (isReplaced) rememberAdded([sku.goodsInfoId]);
      await hide();
      if (isReplaced) await delSkuId?.(goodsInfoId);
    },

    buyCycle() {
      const sku = settled().goodsInfo;
      if (!sku) return;
      hide();
      const plan = { skuId: sku.goodsInfoId, marketingId: marketingId ?? undefined };
      checkNavigate(() => msg.emit('router: goToNext', { routeName: 'CyclePlan', ...plan }));
    },
  };
}
