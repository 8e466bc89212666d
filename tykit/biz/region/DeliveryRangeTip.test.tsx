import { act, render, screen } from '@testing-library/react-native';
import { hooks } from '~/core/hooks';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { O2oRangeTips } from './DeliveryRangeTip';

// A mall with the store-delivery extension.
jest.mock('~/core/hooks', () => ({ hooks: { o2oFlag: jest.fn(() => true) } }));

const store = { storeName: '西湖店' };
const nowhere = { distance: -1, shopName: '门店' };

test.each([
  ['nothing known', undefined, true, nowhere],
  ['no delivery', { distance: 1, miniStoreVO: { ...store, deliveryFlag: false } }, true, nowhere],
  ['near', { distance: 1.2, miniStoreVO: store }, false, { distance: 1.2, shopName: '西湖店' }],
  ['an unknown distance', { distance: null, miniStoreVO: {} }, false, { distance: 0, shopName: '门店' }],
])('%s', async (_name, storeInfo, isBeyond, shop) => {
  await storage.setJson(cache.LOCATE_INFO, { storeInfo });
  const tell = jest.fn();
  render(<O2oRangeTips isBeyondCallBack={tell} getShopInfoCallBack={tell} />);
  await act(async () => undefined);
  expect(tell.mock.calls).toEqual([[isBeyond], [shop]]);
  expect(screen.queryAllByRole('button')).toHaveLength(isBeyond ? 1 : 0);
});

test('without store delivery it stays silent', async () => {
  jest.mocked(hooks).o2oFlag?.mockReturnValueOnce(false);
  const tell = jest.fn();
  render(<O2oRangeTips isBeyondCallBack={tell} getShopInfoCallBack={tell} />);
  await act(async () => undefined);
  expect(tell).not.toHaveBeenCalled();
  expect(screen.toJSON()).toBeNull();
});
