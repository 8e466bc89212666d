import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import PayDelivery from './index';

beforeEach(logIn);

test('the setting for transfers is asked for again until it is known, and the checkout gets the choice', async () => {
  await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType: 0 });
  world.sandbox.fail('GET /sysconfig/paysetting/get-offline-pay-setting', 'no connection', 1);
  openScreen(PayDelivery);
  fireEvent.press(await screen.findByText('刷新重试'));
  fireEvent.press(await screen.findByLabelText('线下支付'));
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await storage.getJson(cache.ORDER_CONFIRM_PAYTYPE)).toEqual({ payType: '1' });
});

test('transfers can be chosen although the mall takes long to say that it offers them', async () => {
  holdClock();
  world.sandbox.fail('GET /sysconfig/paysetting/get-offline-pay-setting', { late: 12_000 });
  openScreen(PayDelivery);
  await pass(13_000);
  screen.getByLabelText('线下支付');
});
