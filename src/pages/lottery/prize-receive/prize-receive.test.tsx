import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { addresses } from '~/sandbox/addresses';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import PrizeReceive from './index';

/** Sends a request from another device of the customer. */
const elsewhere = (url: string, body: object) =>
  world.sandbox.answer({ method: 'POST', url, headers: { authorization: `Bearer ${world.sandbox.login()}` }, body });

test('a prize that was claimed on another device is shown instead of claimed again', async () => {
  await logIn();
  world.sandbox.control('say what the next draw wins', { prizeId: 'z5' });
  await elsewhere('/drawactivity/lotteryDraw', { activityId: 'd1' });
  openScreen(PrizeReceive, { id: 'w1' });
  await screen.findByText('健身房体验卡');
  await elsewhere('/drawrecord/redeemPrize', { id: 'w1' });
  fireEvent.press(screen.getByText('确认领取'));
  await waitFor(() => expect(world.tips).toEqual(['奖品已领取']));
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PrizeDetails', id: 'w1' }]));
});

test('a prize is not sent to the old form of an address that the buyer has just corrected', async () => {
  await logIn();
  world.sandbox.control('say what the next draw wins', { prizeId: 'z4' });
  await elsewhere('/drawactivity/lotteryDraw', { activityId: 'd1' });
  const { leave, comeBack } = openScreen(PrizeReceive, { id: 'w1' });
  await screen.findByText('定制马克杯');
  const [address] = addresses(world.sandbox.mall).of('c1001');
  const choose = async (defaultAddr: object) => {
    leave();
    await storage.setJson(cache.PRIZE_DRAW_ADDRESS, { defaultAddr });
    await comeBack();
  };
  await choose({ ...address });
  await screen.findByText('定制马克杯');
  world.sandbox.fail('/customer/addressList', { code: 'K-1', message: '系统繁忙' });
  await choose({ ...address, houseNum: '2幢' });
  await waitFor(() => expect(screen.queryByText('确认领取')).toBeNull());
});
