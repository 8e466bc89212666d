import { requestPool } from '../core/request/fetch';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import type { Fault } from '../sandbox';
import { asked, world } from '../test/world';
import { loadBaseConfig } from '../tykit/biz/goods/page/mall';
import { keepCopyright } from './startUp';

test.each<[string, Fault, string]>([
  ['is the server’s', { code: 'K000000', context: { copyright: '© 新' } }, '© 新'],
  ['is removed when the server has none', { code: 'K000000', context: {} }, ''],
  ['stays when the server refuses', { code: 'K1' }, '© 旧'],
])('the copyright line %s', async (_name, fault, expected) => {
  await storage.set(cache.CACHE_COPYRIGHT, '© 旧');
  world.sandbox.fail('/system/baseConfig', fault);
  await keepCopyright();
  expect((await storage.get(cache.CACHE_COPYRIGHT)) ?? '').toBe(expected);
});

test('an app that starts with a goods page asks once for the mall’s basic data', async () => {
  requestPool.beginCache('componentDidMount');
  await Promise.all([loadBaseConfig(), keepCopyright()]);
  expect(asked()).toEqual(['GET /system/baseConfig']);
});
