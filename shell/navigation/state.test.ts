import type { NavigationState, PartialState } from '@react-navigation/native';
import { distanceTo, getActiveRoute } from './state';

const goods = (skuId: string) => ({ key: `GoodsDetail-${skuId}`, name: 'GoodsDetail', params: { skuId, type: 1 } });
const tabs = {
  index: 1,
  routes: [
    { key: 'a', name: 'Main' },
    { key: 'b', name: 'UserCenter' },
  ],
};
const stack: PartialState<NavigationState> = {
  index: 2,
  routes: [{ key: 'm', name: 'Main', state: tabs }, goods('1'), goods('2')],
};

test('the active route is found down through the tabs', () => {
  expect(getActiveRoute(stack)?.key).toBe('GoodsDetail-2');
  expect(getActiveRoute({ ...stack, index: 0 })?.key).toBe('b');
  expect(getActiveRoute(undefined)).toBeUndefined();
});

test.each([
  ['the screen in front', 'GoodsDetail', { skuId: '2' }, 0],
  ['an open screen', 'GoodsDetail', { skuId: '1' }, 1],
  ['other goods', 'GoodsDetail', { skuId: '3' }, undefined],
  ['a screen that is not open', 'OrderList', {}, undefined],
])('the distance to %s', (_name, routeName, params, distance) => {
  expect(distanceTo(stack, routeName, params)).toBe(distance);
});
