import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass } from '~/test/world';
import { readMapPick } from '~/tykit/biz/address/mapPick';
import type { OrderConfirmCache } from '~/tykit/biz/checkout/carryOver';
import SelfDeliveryList from './index';
import SelfDeliveryMap from './Map';

/** The platform's own store. */
const STORE = 1000;

test('two quick taps on a pick-up point choose it once, and lead back only to the checkout', async () => {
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

test('a place without a street on the map can be saved', async () => {
  openScreen(SelfDeliveryMap);
  const region = { pname: '浙江省', cityname: '杭州市', adname: '西湖区', adcode: '330106', pcode: '330000' };
  const data = JSON.stringify({
    type: 'map-search',
    content: { ...region, name: '古荡公园', address: [], towncode: [], location: { lat: 30.2, lng: 120.1 } },
  });
  const { source, onMessage } = screen.UNSAFE_getByType(WebView).props;
  onMessage({ nativeEvent: { url: source.uri, data } });
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await readMapPick()).toMatchObject({ deliveryAddress: '浙江省杭州市西湖区古荡公园', streetId: '' });
});
