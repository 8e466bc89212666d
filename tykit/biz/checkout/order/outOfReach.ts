import type { ApiResponse } from '~/core/request/answer';
import { openCart } from '~/tykit/biz/cart/openCart';
import { Confirm } from '~/tykit/modal/alerts';

/** Whether the server says that some of the goods can't be sent to the address. */
export const isOutOfReach = ({ code }: ApiResponse): boolean => code === 'K050053';

interface WaysOut {
  changeAddress: () => void;
  /** The buyer can pick up the goods instead, so the dialog doesn't offer to go back to the cart. */
  canBeFetched?: boolean;
}

export function tellOutOfReach({ message }: ApiResponse, { changeAddress, canBeFetched }: WaysOut): void {
  Confirm({
    title: '提醒',
    text: message ?? '此收货地址不支持发货，请更换收货地址',
    okText: '更改收货地址',
    okFn: changeAddress,
    ...(canBeFetched ? { cancelText: '知道了' } : { cancelText: '返回购物车', cancelFn: openCart }),
  });
}
