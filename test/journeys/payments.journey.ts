import assert from 'node:assert/strict';
import { test } from 'node:test';
import { known } from '~/sandbox/goods/known';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

const place = (skuId: string) => control<string>('place an order', { skuId, num: '1' });
/** A day in minutes. */
const DAY = 24 * 60;

/** Bills to pay in an outside app: the first screen, the buttons to press and the result that the buyer reads. */
const bills: [what: string, begin: () => Promise<string>, steps: string[], told: string][] = [
  ['an order', async () => `PayOrder?tid=${await place(known.plain)}`, ['微信支付'], '订单支付成功'],
  [
    'a deposit, from its payment record',
    async () => `PayRecord?tId=${await place(known.deposit)}`,
    ['去付款', '云闪付'],
    '订单支付成功',
  ],
  [
    'the final payment of a deposit sale',
    async () => {
      const tid = await place(known.deposit);
      await control('pay an order', { tid });
      await control('pass', { minutes: String(7.5 * DAY) });
      return `PayOrder?tid=${tid}`;
    },
    ['支付宝'],
    '订单支付成功',
  ],
  ['a membership', async () => 'PayingMemberCenter', ['立即开通', '立即支付 ¥25', '微信支付'], '立即续费'],
];

for (const [what, begin, steps, told] of bills)
  test(`the mall learns late of the payment for ${what}, and the buyer still reads that it is paid`, async () => {
    const page = await open(await begin(), { isCustomer: true });
    for (const step of steps) await press(page, step);
    const due = await page.getByTestId('checkstand-price').last().innerText();
    await press(page, '支付成功');
    await see(page, told);
    if (told === '订单支付成功') assert.equal(await page.getByTestId('order-success-price').last().innerText(), due);
  });
