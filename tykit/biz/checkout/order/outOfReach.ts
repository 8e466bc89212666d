import type { ApiResponse } from '~/core/request/answer';
import { openCart } from '~/tykit/biz/cart/openCart';
import { Confirm } from '~/tykit/modal/alerts';

/** Some of the goods are not sent to the address. */
export const isOutOfReach = ({ code }: ApiResponse): boolean => code === 'K050053';

interface WaysOut {
  changeAddress: () => void;
  /** The buyer can also fetch the goods: then he needn't go back to the cart. */
  canBeFetched?: boolean;
}

export function tellOutOfReach({ message }: ApiResponse, { changeAddress, canBeFetched }: WaysOut): void {
  Confirm({
    title: '提醒',
    text: message,
    okText: '更改收货地址',
    okFn: changeAddress,
    ...(canBeFetched ? { cancelText: '知道了' } : { cancelText: '返回购物车', cancelFn: openCart }),
  });
}
