import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass } from '~/test/world';
import type { OrderConfirmCache } from '~/tykit/biz/checkout/carryOver';
import SelfDeliveryList from './index';

/** The platform's own store. */
const STORE = 1000;

test('two quick taps on a pick-up point choose it, and lead back to the checkout, not out of it', async () => {
  await logIn();
  await storage.setJson(cache.ORDER_CONFIRM, {
    deliveryStoreId: STORE,
    stores: [{ supplier: { storeId: STORE }, tradeItems: [] }],
  });
  openScreen(SelfDeliveryList, { storeId: STORE, deliveryId: 1 });
  const point = await screen.findByLabelText('滨江自提点');
  fireEvent.press(point);
  fireEvent.press(point);
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  await pass(50);
  expect(emitted('router: back')).toHaveLength(1);
  const kept = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  expect(kept?.stores?.[0]?.deliveryAddress?.name).toBe('滨江自提点');
});
