import { configure } from '@testing-library/react-native';
import { Image } from 'react-native';
import { beginAnew, world } from './world';

// Time limits for busy machines.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

// Tests don't load pictures, so their size is unknown.
Image.getSize = ((_uri: string, _found: unknown, lost: () => void) => lost()) as typeof Image.getSize;

beforeEach(beginAnew);

afterEach(() => {
  jest.useRealTimers();
  expect(world.sandbox.unknown).toEqual([]);
});
