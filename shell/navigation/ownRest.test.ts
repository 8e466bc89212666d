import { session } from '~/core/session';
import { restIn, withOwner } from './ownRest';

test.each([
  ['c1', 'c1', true],
  ['c1', 'c2', false],
  ['c1', '', false],
  ['', 'c1', true],
])('parameters stored by customer "%s" are restored for "%s": %s', (owner, next, isThere) => {
  const order = { phone: '13812345678' };
  session.customerId = owner;
  const kept = withOwner(order);
  session.customerId = next;
  expect(restIn(kept)).toEqual(isThere ? order : undefined);
});
