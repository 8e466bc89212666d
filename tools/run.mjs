// Runs one of the project's commands on a machine that has only Node: installs the packages first where they are missing
// or out of date. Usage: node tools/run.mjs start|test|phone|shot|bench [arguments]
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const run = (command, args) => {
  const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' });
  return status === null ? 1 : status;
};

const fail = (text) => {
  console.error(`\n${text}`);
  process.exit(1);
};

// Older releases must get as far as this message, so this file does without `??` and `?.`.
const oldest = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).engines.node.replace('>=', '');
if (process.versions.node.localeCompare(oldest, 'en', { numeric: true }) < 0)
  fail(`需要 Node ${oldest} 或更新版本 (Node ${oldest} or newer is needed, this is ${process.version})`);

/** The packages by folder, from one of npm's two lock files. Packages for other platforms are optional. */
function packagesIn(record) {
  const file = join(root, record);
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {};
}
const installed = packagesIn('node_modules/.package-lock.json');
const missing = Object.entries(packagesIn('package-lock.json')).some(
  ([folder, { version, optional }]) => folder && !optional && { ...installed[folder] }.version !== version,
);
if (missing) {
  console.log('正在安装依赖… (installing packages)');
  if (run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) {
    fail('依赖安装失败：请检查网络后重试 (the packages could not be installed: is the network there?)');
  }
}

const bin = (name) => join(root, 'node_modules', '.bin', name);
const [name = '', ...args] = process.argv.slice(2);
const commands = {
  start: () => run(bin('tsx'), ['tools/start.ts', ...args]),
  test: () => run(bin('jest'), args),
  phone: () => run(bin('tsx'), ['test/phone/run.ts', ...args]),
  shot: () => run(bin('tsx'), ['tools/shot.ts', ...args]),
  bench: () => run(bin('tsx'), ['tools/bench.ts', ...args]),
};
if (!Object.hasOwn(commands, name)) fail(`node tools/run.mjs ${Object.keys(commands).join('|')}`);
process.exit(commands[name]());
