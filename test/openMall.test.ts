import { chmodSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { openMall } from './journeys/browser';

jest.mock('playwright-core', () => ({}));

test('a sandbox that ends during its start is reported instead of waited for', async () => {
  const home = process.cwd();
  const folder = mkdtempSync(join(tmpdir(), 'mall-'));
  const runner = join(folder, 'node_modules/.bin/tsx');
  mkdirSync(join(folder, 'node_modules/.bin'), { recursive: true });
  writeFileSync(runner, '#!/bin/sh\nexit 3\n');
  chmodSync(runner, 0o755);
  writeFileSync(join(folder, 'index.html'), '');
  process.chdir(folder);
  try {
    await expect(openMall('.')).rejects.toThrow('3');
  } finally {
    process.chdir(home);
    rmSync(folder, { recursive: true });
  }
});
