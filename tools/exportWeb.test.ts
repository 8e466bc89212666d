import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { digest } from './exportWeb';

test('an app is built again when one of its own files is new, changed or deleted', () => {
  const project = mkdtempSync(join(tmpdir(), 'app-'));
  const write = (file: string, text: string) => writeFileSync(join(project, file), text);
  const git = (...args: string[]) => execFileSync('git', args, { cwd: project });
  try {
    git('init', '-q');
    write('a.ts', 'a');
    git('add', '.');
    const first = digest(project);
    const later = [
      () => write('b.ts', ''),
      () => write('a.ts', 'b'),
      () => rmSync(join(project, 'b.ts')),
      () => rmSync(join(project, 'a.ts')),
    ].map((change) => {
      change();
      return digest(project);
    });
    expect(new Set([first, ...later]).size).toBe(5);

    write('a.ts', 'a');
    write('a.test.ts', '');
    expect(digest(project)).toBe(first);
  } finally {
    rmSync(project, { recursive: true });
  }
});
