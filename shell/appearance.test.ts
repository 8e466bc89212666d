import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { theme } from '../core/theme';
import type { Fault } from '../sandbox';
import { holdClock, pass, world } from '../test/world';
import { chooseColors, keepLoadingPicture } from './appearance';

const RED = '#E0331F';
const BLUE = '#1677FF';
const GREEN = '#12A150';
const colors = (pair: object): Fault => ({
  code: 'K000000',
  context: { config: { context: JSON.stringify(pair) } },
});

test.each<[string, Fault, string | null, string[], string | null]>([
  ['the last start’s colours without an answer in time', { late: 1_600 }, 'undefined', [GREEN, GREEN], 'undefined'],
  ['the server’s two colours', colors({ themeColor: BLUE, assistColor: GREEN }), null, [GREEN, BLUE], GREEN],
  ['the server’s one colour', colors({ themeColor: BLUE }), GREEN, [BLUE, BLUE], 'undefined'],
  ['the last start’s colours if the answer has none', colors({}), BLUE, [BLUE, GREEN], BLUE],
  ['the app’s own colours on a first start without a connection', 'no connection', null, [RED, RED], null],
])('%s', async (_name, fault, lastAssist, expected, keptAssist) => {
  holdClock();
  theme.setThemeColor(RED);
  if (lastAssist) {
    await storage.set('kLastThemeColor', GREEN);
    await storage.set('kLastAssistColor', lastAssist);
  }
  world.sandbox.fail('/theme-color/get', fault);
  const chosen = chooseColors();
  await pass(1_500);
  expect(await chosen).toBe(false);
  expect(theme.getLinearColor()).toEqual(expected);
  expect(await storage.get('kLastAssistColor')).toBe(keptAssist);
});

test('the app starts in its own colours if the device’s storage fails', async () => {
  jest.spyOn(storage, 'get').mockRejectedValue(new Error('the store is broken'));
  world.sandbox.fail('/theme-color/get', 'no connection');
  theme.setThemeColor(RED);
  expect(await chooseColors()).toBe(false);
  expect(theme.getThemeColor()).toBe(RED);
  jest.restoreAllMocks();
});

test.each<[string, Fault, string | null]>([
  ['is kept', { code: 'K000000', context: { loadingUrl: '[{"url":"/new.gif"},{"url":"/b.gif"}]' } }, '/new.gif'],
  ['is removed when the server has none', { code: 'K000000', context: { loadingUrl: '' } }, null],
  ['stays when the server’s one has no address', { code: 'K000000', context: { loadingUrl: '[]' } }, '/old.gif'],
  ['stays when the server refuses', { code: 'K1' }, '/old.gif'],
])('the loading picture %s', async (_name, fault, expected) => {
  await storage.set(cache.LOADING_URL, '/old.gif');
  world.sandbox.fail('/system/loadingUrl', fault);
  await keepLoadingPicture();
  expect(await storage.get(cache.LOADING_URL)).toBe(expected);
});
