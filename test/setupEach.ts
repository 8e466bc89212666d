import AsyncStorage from '@react-native-async-storage/async-storage';
import { session } from '../core/session';
import { createSandbox } from '../sandbox';
import { sandboxFetch, world } from './world';

const untouched = { ...session };

// A new mall, an empty device and nobody logged in, for each test.
beforeEach(async () => {
  world.sandbox = createSandbox();
  global.fetch = sandboxFetch;
  Object.assign(session, untouched);
  await AsyncStorage.clear();
  jest.requireMock<{ held: Map<string, string> }>('expo-secure-store').held.clear();
});

afterEach(() => {
  expect(world.sandbox.unknown).toEqual([]);
});
