/*
 * Checks the page from a visitor's first look to his own data after a login, and the choice made
 * by `recruitingOf` for each combination of flags.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import RewardCenter from './index';
import { recruitingOf } from './recruit';

test('a visitor sees goods, and after a login his own data', async () => {
  const view = openScreen(RewardCenter);
  await screen.findByText('热销商品');
  fireEvent.press(screen.getByLabelText('有效邀新 0'));
  fireEvent.press(screen.getByText('登录'));
  // Two taps have asked for the login by now; the first was on the count, and its event carries
  // the way to the customers' page.
  const [toUsers] = emitted('loginModal:toggleVisible');
  await logIn();
  toUsers?.callBack?.();
  expect(world.opened).toEqual([{ routeName: 'MyCustomer', tab: '2' }]);
  await view.comeBack();
  await screen.findByText('林小满');
  screen.getByText(/2000/);
});

test.each([
  [{ applyFlag: 1, applyType: 0, inviteOpenFlag: 1 }, 'StoreBags'],
  [{ applyFlag: 1, applyType: 1 }, 'InvitHome'],
  [{ applyFlag: 0, inviteOpenFlag: 1 }, 'InvitHome'],
  [{ applyFlag: 0, inviteOpenFlag: 0 }, undefined],
])('with %j the page offers %s to customers who are no distributors', (setting, routeName) => {
  // The same flags are tried three times: a closed mall or an existing distributor must cancel
  // every offer.
  expect(recruitingOf({ openFlag: 1, ...setting }, false)?.routeName).toBe(routeName);
  expect(recruitingOf({ openFlag: 0, ...setting }, false)).toBeUndefined();
  expect(recruitingOf({ openFlag: 1, ...setting }, true)).toBeUndefined();
});
