import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, world } from '~/test/world';
import MyCoupon from './index';

const DAY = 24 * 3_600_000;
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label)[0] as never);

beforeEach(logIn);

test('coupons are listed by state, for all kinds or for one', async () => {
  const offer = { couponInfoId: 'mall30', couponActivityId: 'offer-mall30' };
  await ask('POST /coupon-code/fetch-coupon', { body: offer });
  world.sandbox.mall.pass(8 * DAY);
  openScreen(MyCoupon);
  await screen.findByText('未使用(6)');
  press('已过期(1)');
  await screen.findByText('精选好物满减券');
  // Pressing the open tab again changes nothing.
  press('已过期(1)');
  screen.getByText('精选好物满减券');

  press('未使用(6)');
  await screen.findByText('运费抵扣券');
  press('全部券类型');
  press('店铺折扣券');
  await screen.findByText('未使用(1)');
  screen.getByText('店铺九折券');
  expect(screen.queryByText('运费抵扣券')).toBeNull();
});

test.each([
  [100, '您有100张待领取优惠券，请前往领券中心领取'],
  [101, '您有100+张待领取优惠券，请前往领券中心领取'],
])('%i coupons to take lead to the centre', async (couponCount, text) => {
  world.sandbox.fail('/coupon-code/not/fetch-coupon/count', { code: 'K000000', context: { couponCount } });
  openScreen(MyCoupon);
  fireEvent.press(await screen.findByText(text));
  expect(world.opened).toEqual([{ routeName: 'CouponCenter' }]);
});

test('a refused list leads back to the user centre', async () => {
  world.sandbox.fail('/coupon-code/my-coupon', { code: 'K000099', message: '暂不可用' });
  openScreen(MyCoupon);
  await waitFor(() => expect(world.alerts).toEqual(['暂不可用']));
  await answerAlert('确定');
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'UserCenterWithoutBottom' }]);
});
