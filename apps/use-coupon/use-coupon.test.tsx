import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass, world } from '~/test/world';
import type { CouponPageInfo } from '~/tykit/biz/checkout/couponChoice';
import UseFreightCoupon from '../use-freight-coupon';
import UseCoupon from './index';

const STORE = '1101';
const stored = () => storage.getJson<CouponPageInfo>(cache.ORDER_CONFIRM_COUPON);

beforeEach(async () => {
  await logIn();
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:3` });
  await storage.setJson(cache.ORDER_CONFIRM_COUPON, { couponCodeId: 'kc1', couponCodeIds: ['kc3'] });
  await storage.setJson(cache.CHECKOUT_COUPONS_PARAMS, [{ storeId: STORE, freight: 8 }]);
});
const isChosen = (name: string) => screen.getByLabelText(name).props.accessibilityState?.checked;

test('one coupon of a store is used, even after quick taps, and the checkout gets the choice with its prices', async () => {
  openScreen(UseCoupon, { totalPrice: 414, storeIds: STORE });
  fireEvent.press(await screen.findByLabelText('店铺满减券'));
  fireEvent.press(screen.getByLabelText('店铺满减券'));
  await pass(50);
  await waitFor(() => expect(['店铺满减券', '店铺九折券', '平台满减券'].map(isChosen)).toEqual([true, false, true]));
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await stored()).toMatchObject({ couponCodeId: 'kc1', couponCodeIds: ['kc2'], couponTotalPrice: 30 });
});

test('a refused choice is reported and undone, and leaving without a choice changes nothing', async () => {
  openScreen(UseCoupon, { totalPrice: 414, storeIds: STORE });
  world.sandbox.fail('POST /coupon-code/checkout-coupons', { code: 'K1', message: '优惠券已失效' }, 1);
  fireEvent.press(await screen.findByLabelText('店铺满减券'));
  await waitFor(() => expect(world.tips).toEqual(['优惠券已失效']));
  expect(isChosen('店铺九折券')).toBe(true);
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await stored()).toEqual({ couponCodeId: 'kc1', couponCodeIds: ['kc3'] });
});

test('freight coupons are chosen in addition to those for goods, and the choice is kept', async () => {
  openScreen(UseFreightCoupon, { totalPrice: 414, storeIds: STORE });
  fireEvent.press(await screen.findByLabelText('运费抵扣券'));
  await waitFor(() => expect(isChosen('运费抵扣券')).toBe(true));
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await stored()).toMatchObject({ freightCouponCodeIds: ['kc4'], freightCouponTotalPrice: 6 });
  expect(await storage.get(cache.IS_SELECT_COUPONS)).toBe('true');
});
