import { isInFront } from '~/core/errand';
import type { Events } from '~/core/events';
import { msg, tip } from '~/core/msg';
import { parseJson } from '~/core/util/text';
import { toSettings } from '~/tykit/device/toSettings';
import { changeCart } from '../cart/changeCart';
import { sendInOrder } from '../cart/countQueue';
import { openPageLink, type PageLink } from './pageLinks';

/** The number of pieces of a SKU that the cart should contain. */
interface CartCount {
  goodsId?: string;
  num?: number;
  businessModel?: string;
}

/** Messages that pages of the page builder send to the app. */
type PageMessage =
  | { type: 'goLink'; content?: PageLink }
  | { type: 'cartNum'; content?: CartCount }
  | { type: 'openLoginModal'; content?: Events['loginModal:toggleVisible'] }
  | { type: 'openSettings' };

async function setCartCount({ goodsId, num, businessModel }: CartCount = {}): Promise<void> {
  // Ignore a message without a count: taken as 0, it would remove the goods from the cart.
  if (!goodsId || !/^\d+$/.test(String(num))) return;
  const count = Number(num);
  // Of several quick changes only the last one is confirmed.
  if (!(await sendInOrder(goodsId, () => changeCart({ goodsInfoId: goodsId, count, businessModel })))) return;
  msg.emit('purchaseNum:refresh');
  if (count) tip('加入成功');
}

/** Carries out a page's message. Unreadable and unknown messages are ignored. */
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
