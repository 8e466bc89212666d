import AsyncStorage from '@react-native-async-storage/async-storage';
import { configure } from '@testing-library/react-native';
import { session } from '../core/session';
import { beginAnew, sandboxFetch, world } from './world';

// A busy machine is slow, which is no fault of the screen.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);

const untouched = { ...session };

// A new mall, an empty device and nobody logged in, for each test.
beforeEach(async () => {
  beginAnew();
  global.fetch = sandboxFetch;
  Object.assign(session, untouched);
  // Screens of earlier tests leave a window behind, in which answers are kept.
  const { requestPool } = require('../core/request/fetch') as typeof import('../core/request/fetch');
  for (const mount of ['componentWillMount', 'componentDidMount']) requestPool.stopCache(mount);
  const { noteServerTime } = require('../api/serverClock') as typeof import('../api/serverClock');
  noteServerTime(Date.now());
  await AsyncStorage.clear();
  jest.requireMock<{ held: Map<string, string> }>('expo-secure-store').held.clear();
});

afterEach(() => {
  jest.useRealTimers();
  expect(world.sandbox.unknown).toEqual([]);
});
