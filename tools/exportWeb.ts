import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';

/** Builds the app in a folder for the browser. */
export function exportWeb(project: string, output: string): void {
  execFileSync(resolve('node_modules/.bin/expo'), ['export', '-p', 'web', '--output-dir', output], {
    cwd: project,
    env: { ...process.env, CI: 'true', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
    stdio: 'pipe',
  });
}

const BUILDS = '.build/by-digest';
const DAY = 24 * 3_600_000;
/** Files that don't go into the app. */
const APART = /^(sandbox|test|tools|\.ci)\/|\.test\.tsx?$|\.md$/;

/** A digest of the app's sources, in 16 characters: the names and contents of its files, and its settings. */
export function digest(project: string): string {
  const hash = createHash('sha256');
  const args = ['ls-files', '-coz', '--exclude-standard'];
  const files = execFileSync('git', args, { cwd: project, encoding: 'utf8' }).split('\0');
  for (const file of [...new Set(files)].sort()) {
    // A deleted file is listed until its deletion is committed.
    if (!file || APART.test(file) || !existsSync(join(project, file))) continue;
    const content = readFileSync(join(project, file));
    hash.update(`${file}\0${content.length}\0`).update(content);
  }
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\0`);
  }
  return hash.digest('hex').slice(0, 16);
}

/** The folder with a build of the present sources. The app is built only if no earlier build has the same digest. */
export function builtWeb(): string {
  const folder = join(BUILDS, digest('.'));
  if (existsSync(folder)) return folder;
  for (const old of existsSync(BUILDS) ? readdirSync(BUILDS) : []) {
    const build = join(BUILDS, old);
    if (statSync(build).mtimeMs < Date.now() - DAY) rmSync(build, { recursive: true });
  }
  // Built in a folder of its own and then renamed, so that another process finds a whole build or none.
  const draft = `${folder}-${process.pid}`;
  exportWeb('.', draft);
  if (existsSync(folder)) rmSync(draft, { recursive: true });
  else renameSync(draft, folder);
  return folder;
}
