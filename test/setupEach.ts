import { configure } from '@testing-library/react-native';
import { beginAnew, world } from './world';

// A busy machine is slow, which is no fault of the screen.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

beforeEach(beginAnew);

afterEach(() => {
  jest.useRealTimers();
  expect(world.sandbox.unknown).toEqual([]);
});
