import { isInFront } from '~/core/errand';
import type { Events } from '~/core/events';
import { msg, tip } from '~/core/msg';
import { parseJson } from '~/core/util/text';
import { toSettings } from '~/tykit/device/toSettings';
import { changeCart } from '../cart/changeCart';
import { sendInOrder } from '../cart/countQueue';
import { openPageLink, type PageLink } from './pageLinks';

/** How many pieces of a SKU are to be in the cart. */
interface CartCount {
  goodsId?: string;
  num?: number;
  businessModel?: string;
}

/** What pages of the page builder ask of the app. */
type PageMessage =
  | { type: 'goLink'; content?: PageLink }
  | { type: 'cartNum'; content?: CartCount }
  | { type: 'openLoginModal'; content?: Events['loginModal:toggleVisible'] }
  | { type: 'openSettings' };

async function setCartCount({ goodsId, num, businessModel }: CartCount = {}): Promise<void> {
  // Without a count it asks for nothing: 0 would take the goods out of the cart.
  if (!goodsId || !/^\d+$/.test(String(num))) return;
  const count = Number(num);
  // Of several quick counts the last one holds.
  if (!(await sendInOrder(goodsId, () => changeCart({ goodsInfoId: goodsId, count, businessModel })))) return;
  msg.emit('purchaseNum:refresh');
  if (count) tip('加入成功');
}

/** Does what a page asks for. What can't be read, or asks for nothing known, is ignored. */
export function answerPage(text: string): void {
  const message = parseJson<PageMessage>(text);
  if (message?.type !== 'cartNum' && !isInFront()) return;
  switch (message?.type) {
    case 'goLink':
      return openPageLink(message.content ?? {});
    case 'cartNum':
      return void setCartCount(message.content);
    case 'openLoginModal':
      return msg.emit('loginModal:toggleVisible', message.content ?? {});
    case 'openSettings':
      return toSettings();
  }
}
