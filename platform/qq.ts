import { openOutside } from './openOutside';

/** Opens a chat in the QQ app. False when it is not on the phone. */
export const chatOnQQ = (account: string): Promise<boolean> =>
  openOutside(`mqqwpa://im/chat?chat_type=wpa&uin=${encodeURIComponent(account)}&version=1&src_type=web`);
