import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import type { Fault } from '../sandbox';
import { world } from '../test/world';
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
