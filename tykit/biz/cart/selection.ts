import { ask } from '~/api/ask';

// The server remembers which goods a buyer has just put into the cart, so that they are ticked there. The key is the
// customer's id, or the device's for a visitor.

export const fetchCurrentAddInfo = (key: string) => ask('GET /site/goodsInfo/selection/:key', { key });
export const currentAddCartInfo = (key: string, values: readonly string[]) =>
  ask('POST /site/goodsInfo/selection?req', { body: { key, values } });
export const currentDelCartInfo = (key: string, values: readonly string[]) =>
  ask('DELETE /site/goodsInfo/selection?req', { body: { key, values } });
