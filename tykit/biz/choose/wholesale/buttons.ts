import type { ChooserButton } from '../sheet/BuyButtons';

/** The data that decides which buttons there are, and their actions. */
export interface Offer {
  /** What opens the chooser: the goods detail's buy bar ("1") or its spec row ("2"), or a list of goods ("3"). */
  openType?: string;
  isList?: boolean;
  /** The buy bar's button buys at once, instead of adding to the cart; a list has a second one for it. */
  isPay?: boolean;
  /** Holds "0" when the goods may go into the cart, "1" when they may be bought at once. */
  goodsBuyTypes?: string;
  isDisabledBtn?: boolean;
  /** The number of coupons that the buyer receives when he buys at once. */
  waitGetLength?: number;
  /** The number of chosen pieces. */
  pieces: number;
}

export function buttonsOf({ openType, pieces, goodsBuyTypes = '', ...offer }: Offer): ChooserButton[] {
  const button = (text: string, action: 'add' | 'pay', isOpen = !offer.isDisabledBtn): ChooserButton =>
    pieces > 0 && isOpen ? { text, action } : { text };
  if (openType === '1') return [button('确定', offer.isPay ? 'pay' : 'add', true)];
  if (openType === '3' || offer.isList)
    return [
      button('加入购物车', 'add'),
      ...(offer.isPay && goodsBuyTypes.includes('1') ? [button('立即购买', 'pay')] : []),
    ];
  return [
    ...(goodsBuyTypes.includes('0') ? [button('加入购物车', 'add')] : []),
    ...(goodsBuyTypes.includes('1') ? [button(offer.waitGetLength ? '领券购买' : '立即购买', 'pay')] : []),
  ];
}
