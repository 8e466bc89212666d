import type { RouteName } from '~/core/events/router';
import { session } from '~/core/session';
import { mayOpen } from './access';

test.each<[RouteName, anybody: boolean, visitor: boolean]>([
  ['Register', true, true],
  ['Notice', true, true],
  ['GoodsDetail', false, true],
  ['BrandCenter', true, true],
  ['OrderList', false, false],
])('%s opens without a login: %s when one is needed, %s otherwise', (name, anybody, visitor) => {
  session.needLogin = true;
  expect(mayOpen(name)).toBe(anybody);
  session.needLogin = false;
  expect(mayOpen(name)).toBe(visitor);
  session.token = 'a token';
  session.needLogin = true;
  expect(mayOpen(name)).toBe(true);
});
