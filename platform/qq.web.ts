import { askOutside } from './outside';

/** A browser can't reach the QQ app: the user plays its part. */
export const chatOnQQ = (account: string): Promise<boolean> =>
  askOutside('QQ', `与 ${account} 聊天`, { 未安装: false, 返回商城: true });
