import { configure } from '@testing-library/react-native';
import { Image } from 'react-native';
import { beginAnew, world } from './world';

// Time limits for busy machines.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

// Tests don't load pictures, so their size is unknown.
Image.getSize = ((_uri: string, _found: unknown, lost: () => void) => lost()) as typeof Image.getSize;

// Jest's own `toBeNull` prints all that hangs on an element that is still there, at every try of `waitFor`. That takes a
// second, and several on a busy machine.
expect.extend({
  toBeNull(received) {
    const print = () => (received?._fiber ? `<${received.type}>` : this.utils.printReceived(received));
    return { pass: received === null, message: () => `Expected${this.isNot ? ' not' : ''} null, received ${print()}` };
  },
});

// Jest itself takes [undefined] for []: an event without a payload for no event. The types of `expect` lack this.
const differInLength = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other) && one.length !== other.length ? false : undefined;
Reflect.get(expect, 'addEqualityTesters')([differInLength]);

beforeEach(beginAnew);

afterEach(() => {
  jest.useRealTimers();
  expect(world.sandbox.unknown).toEqual([]);
});
