import { configure } from '@testing-library/react-native';
import { Image } from 'react-native';
import { beginAnew, world } from './world';

// A busy machine is slow, which is no fault of the screen.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

// Nobody loads pictures in a test: how large they are is not known.
Image.getSize = ((_uri: string, _found: unknown, lost: () => void) => lost()) as typeof Image.getSize;

beforeEach(beginAnew);

afterEach(() => {
  jest.useRealTimers();
  expect(world.sandbox.unknown).toEqual([]);
});
