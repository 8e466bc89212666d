import { known } from './goods/known';
import { createSandbox } from './index';

test.each([
  {
    what: 'a bargain',
    async prepare(ask: Ask, control: Control) {
      await ask('/bargain/originate', { bargainGoodsId: 'b1' });
      control('friends help with a bargain');
    },
    path: '/optimization/trade/bargain-buy',
    body: { bargainId: 'bg1' },
    order: '/optimization/trade/commit',
  },
  {
    what: 'a flash sale',
    async prepare(_: Ask, control: Control) {
      control('win a flash sale', { num: '3' });
    },
    path: '/flashsale/rushToBuyFlashSaleGoods',
    body: { flashSaleGoodsId: known.flashSale, flashSaleGoodsNum: 3 },
    order: '/flashsale/flashSaleGoodsCommit',
  },
])(
  '$what can be ordered once, and again only after that order was cancelled',
  async ({ prepare, path, body, order }) => {
    const sandbox = createSandbox();
    const headers = { authorization: `Bearer ${sandbox.login()}` };
    const ask: Ask = async (url, body = {}) =>
      (await sandbox.answer({ method: 'POST', url, headers, body })).body as Awaited<ReturnType<Ask>>;
    await prepare(ask, sandbox.control);
    expect((await ask(path, body)).code).toBe('K000000');
    expect((await ask(order, { storeCommitInfoList: [] })).code).toBe('K000000');
    expect((await ask(path, body)).code).not.toBe('K000000');
    sandbox.mall.pass(31 * 60_000);
    await ask('/trade/pageOptimize');
    expect((await ask(path, body)).code).toBe('K000000');
  },
);

type Ask = (url: string, body?: object) => Promise<{ code: string; message?: string }>;
type Control = ReturnType<typeof createSandbox>['control'];
