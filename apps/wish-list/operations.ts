import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { changeCart } from '~/tykit/biz/cart/changeCart';
import { openGoods } from '~/tykit/biz/goods/open';
import { isSoldApart } from '~/tykit/biz/price/marketing';
import { Confirm } from '~/tykit/modal/alerts';

export function askToDelete(id: Id, onDeleted: () => unknown): void {
  const remove = async () => {
    const answer = await ask('DELETE /wishlist/:id', { id });
    if (!succeeded(answer)) return tipFailure(answer);
    tip('删除成功');
    await onDeleted();
  };
  Confirm({ title: '提示', text: '请确认删除', cancelText: '取消', okText: '确认', okFn: remove });
}

/** Puts the goods that fulfil a wish into the cart. Goods that are only sold on their own page open there. */
export async function addGoods(id: Id, goodsInfoId: string): Promise<void> {
  const { context } = await ask('GET /wishlist/:id', { id });
  if (isSoldApart(context?.goodsInfoVO?.marketingPluginLabels)) return openGoods({ goodsInfoId });
  if (!(await changeCart({ goodsInfoId, count: 1, more: true }))) return;
  msg.emit('purchaseNum:refresh');
  tip('加购成功');
}
