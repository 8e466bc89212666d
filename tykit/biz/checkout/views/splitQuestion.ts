import { onceFunc } from '~/tykit/guards';
import { Confirm } from '~/tykit/modal/alerts';
import type { StoreBlock } from '../choices';
import { isPickedUp } from '../delivery';

/** Repeated taps open only one dialog. */
const ask = onceFunc(Confirm);

/** Goods of outside providers can't be picked up. Picking up the rest makes two orders, so the buyer is asked first. */
export function askToSplit(store: StoreBlock, go: () => void): void {
  if (isPickedUp(store)) return;
  if (store.tradeItems.every(({ providerId }) => !providerId)) return go();
  ask({
    title: '拆单提示',
    text: '部分商品不支持自提，将为您拆成2笔订单?',
    okText: '确定',
    okFn: go,
    cancelText: '取消',
  });
}
