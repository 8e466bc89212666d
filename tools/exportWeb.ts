import { execFileSync } from 'node:child_process';
import { resolve } from 'node:path';

/** Builds the app in a folder for the browser. */
export function exportWeb(project: string, output: string): void {
  execFileSync(resolve('node_modules/.bin/expo'), ['export', '-p', 'web', '--output-dir', output], {
    cwd: project,
    env: { ...process.env, CI: 'true', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
    stdio: 'pipe',
  });
}
