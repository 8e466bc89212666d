import { Confirm } from '../../../modal/alerts';
import type { StoreBlock } from '../choices';

/** Goods of outside providers can't be picked up: whoever picks up the others gets two orders, and is asked first. */
export function askToSplit({ tradeItems }: StoreBlock, go: () => void): void {
  if (tradeItems.every(({ providerId }) => !providerId)) return go();
  Confirm({
    title: '拆单提示',
    text: '部分商品不支持自提，将为您拆成2笔订单?',
    okText: '确定',
    okFn: go,
    cancelText: '取消',
  });
}
