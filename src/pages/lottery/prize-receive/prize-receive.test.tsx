import { fireEvent, screen, waitFor } from '@testing-library/react-native';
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
