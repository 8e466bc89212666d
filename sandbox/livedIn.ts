import { areas } from './areas';
import { known } from './goods/known';
import type { Sandbox } from './index';
import { firstCustomer } from './people';

const DAY_IN_MINUTES = 24 * 60;

/** Gives the first customer a history of some days, so that screens have content to show. */
export async function liveIn(sandbox: Sandbox): Promise<void> {
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = (method: string, url: string, body?: object) => sandbox.answer({ method, url, headers, body });
  const skus = Object.values(known);
  const start = sandbox.mall.now();
  sandbox.mall.pass(-3 * DAY_IN_MINUTES * 60_000);
  for (const skuId of skus) {
    await ask('GET', `/customer/goodsfootmark/record/${skuId}`);
    sandbox.mall.pass((3 * DAY_IN_MINUTES * 60_000) / skus.length);
  }
  sandbox.mall.pass(start - sandbox.mall.now());
  await ask('POST', '/goods/goodsFollow', {
    goodsInfoIds: [known.plain, known.severalSpecs, known.flashSale, known.noStock, known.enterprisePrice],
  });
  for (const storeId of [1000, 1101, 1104]) await ask('POST', '/store/storeFollow', { storeId });
  for (const goodsInfoId of [known.plain, known.severalSpecs]) {
    await ask('POST', '/site/purchase', { goodsInfoId, goodsNum: 1 });
  }
  for (const area of areas) area.liveIn?.(sandbox.mall, firstCustomer(sandbox.mall));
  // Mark all messages so far as read. The next lines add unread ones.
  await ask('PUT', '/appMessage/setMessageAllRead');
  sandbox.control('send an offer', { route: 'CouponCenter' });
  sandbox.control('place an order');
  sandbox.control('take over old orders', { times: '6' });
}
