/*
 * Follows a buyer through the end of one sale and the start of the next.
 */
import { screen } from '@testing-library/react-native';
import { readServerClock } from '~/api/serverClock';
import { openScreen } from '~/test/openScreen';
import { holdClock, pass, world } from '~/test/world';
import RushToBuy from './index';

const MINUTE = 60_000;

test('a buyer who waits between two sales sees the next one when it begins', async () => {
  holdClock();
  const { comeBack } = openScreen(RushToBuy, {}, 'RushToBuy');
  await screen.findAllByText('去抢购');
  // This moves the mall's clock alone; reading the server clock next brings the app in line with
  // it.
  world.sandbox.mall.pass(96 * MINUTE);
  await readServerClock();
  await comeBack();
  await screen.findByText('敬请期待');
  await pass(15 * MINUTE);
  await screen.findAllByText('去抢购');
});
