import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import NewExclusive from './index';

beforeEach(logIn);

test('a newcomer takes the whole pack of coupons, once', async () => {
  openScreen(NewExclusive);
  await screen.findByText('新人无门槛券');
  fireEvent.press(screen.getByLabelText('全部领取'));
  await waitFor(() => expect(world.tips).toEqual(['领取成功']));
  await screen.findByLabelText('已领取');
  const { context } = await ask('POST /coupon-code/my-coupon', { body: {} });
  // He had six coupons before, and the pack holds one of its coupons twice.
  expect(context?.unUseCount).toBe(10);
});

test('a taken pack is shown as taken, even if the answer was lost', async () => {
  openScreen(NewExclusive);
  world.sandbox.fail('/newcomer/purchase/fetch', 'lost answer', 1);
  fireEvent.press(await screen.findByLabelText('全部领取'));
  await screen.findByLabelText('已领取');
});

test('the page shows its rules even without coupons, goods and posters', async () => {
  const newcomerPurchaseConfig = { poster: 'no list', ruleDetail: '' };
  world.sandbox.fail('/newcomer/purchase/detail', { code: 'K000000', context: { newcomerPurchaseConfig } });
  openScreen(NewExclusive);
  fireEvent.press(await screen.findByLabelText('活动规则'));
  screen.getByText('暂无说明');
  expect(screen.queryByText('新人券包')).toBeNull();
  expect(screen.queryByText('新人专享优惠')).toBeNull();
});
