import { known } from './goods/known';
import { createSandbox } from './index';

/** A buyer with a gift card of 200 yuan. `buy` wins two headphones in a flash sale and pays them with the card. */
function begin() {
  const sandbox = createSandbox();
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = async (url: string, body: object = {}, method = 'POST') =>
    (await sandbox.answer({ method, url, body, headers })).body as { code: string; context: never };
  const userGiftCardId = sandbox.control('give a gift card') as number;
  const left = async () =>
    (
      (await ask('/userGiftCard/getUserGiftCardDetail', { userGiftCardId })) as {
        context: { userGiftCardInfoVO: { balance: number } };
      }
    ).context.userGiftCardInfoVO.balance;
  const buy = async (usePrice: number) => {
    sandbox.control('win a flash sale', { num: '2' });
    await ask('/flashsale/rushToBuyFlashSaleGoods', { flashSaleGoodsId: known.flashSale, flashSaleGoodsNum: 2 });
    return ask('/flashsale/flashSaleGoodsCommit', {
      storeCommitInfoList: [],
      giftCardTradeCommitVOList: [{ userGiftCardId, usePrice }],
    });
  };
  return { sandbox, ask, left, buy };
}

test('a card pays exactly the amount shown, once, and gets it back when the order is cancelled', async () => {
  const { ask, left, buy } = begin();
  expect([(await buy(199)).code, await left()]).toEqual(['K080041', 200]);
  const [trade] = (await buy(200)).context as { tid: string }[];
  expect(await left()).toBe(0);
  await ask(`/trade/cancel/${trade?.tid}`, {}, 'GET');
  expect(await left()).toBe(200);
});

test('a return gives the card back its share of the price', async () => {
  const { sandbox, left, buy } = begin();
  const [trade] = (await buy(200)).context as { tid: string }[];
  sandbox.control('pay outside', { id: trade?.tid ?? '' });
  for (const [num, expected] of [
    ['1', 100],
    ['1', 200],
  ] as const) {
    sandbox.control('file a return', { tid: trade?.tid ?? '', num, type: 'REFUND' });
    sandbox.control('approve a return');
    sandbox.control('refund a return');
    expect(await left()).toBe(expected);
  }
});
