import { test } from 'node:test';
import { press, see, setUp } from './setUp';

const { control, open } = setUp();

test('goods are won on the board, claimed to an address and shipped; points pay for a turn of the wheel', async () => {
  const page = await open('', { isCustomer: true });
  await press(page, '抽奖');
  await see(page, '幸运九宫格');
  await control('say what the next draw wins', { prizeId: 'z4' });
  await page.getByLabel('开始抽奖').click();
  await see(page, '恭喜您抽中');
  await press(page, '我知道啦');
  await press(page, '我的奖品');
  await press(page, '领取');
  await see(page, /文三路90号/);
  await press(page, '确认领取');
  await press(page, '查看详情');
  await see(page, '未发货');
  await control('send a prize');
  await page.reload();
  await press(page, '点击查看');
  await see(page, /SF0/);

  await page.goto(new URL('/PrizeDraw?id=d2', page.url()).href);
  const before = Number(
    await page
      .getByText(/^\d{3,}$/)
      .last()
      .innerText(),
  );
  await control('say what the next draw wins', { prizeId: '' });
  await page.getByTitle('页面').contentFrame().getByRole('button').click();
  await see(page, '未中奖');
  await press(page, '我知道啦');
  await see(page, String(before - 20));
});

test('friends bargain a price down, and the buyer pays what is left of it', async () => {
  const page = await open('BargainGoodsDetail?id=b1', { isCustomer: true });
  await press(page, '发起砍价');
  await see(page, '还没有人帮砍哦');
  await control('friends help with a bargain');
  await page.reload();
  await press(page, '砍价成功，去下单');
  await press(page, '提交订单');
  await see(page, '收银台');
  await see(page, '¥101.40');
  await page.goto(new URL('/MyBargain', page.url()).href);
  await see(page, '已完成');
});
