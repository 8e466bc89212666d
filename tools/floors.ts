// Checks that imports run downwards only, that no screen imports another one, and that no import climbs more than one
// folder. Lists the files that break a rule, and then exits with 1.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';

/**
 * From the lowest to the highest. The kit (`tykit/`) knows no goods and no login; the shop's parts in `tykit/biz/` do.
 */
const FLOORS = [
  ['platform/'],
  ['core/'],
  ['api/'],
  ['tykit/', 'uilib/'],
  ['tykit/biz/', 'tykit/index'],
  ['apps/', 'src/'],
  ['shell/', 'index.ts'],
];
/** The only part of the app that the sandbox imports: the types of its answers. */
const RECORDS = /^api\/records(\/|$)/;

const floorOf = (file: string) => FLOORS.findLastIndex((places) => places.some((place) => file.startsWith(place)));
const screenOf = (file: string) => /^(apps|src\/pages)\/[^/]+/.exec(file)?.[0];

function fault(file: string, target: string): string | undefined {
  if (file.startsWith('sandbox/')) {
    return target.startsWith('sandbox/') || RECORDS.test(target)
      ? undefined
      : 'the sandbox may import only its own files and api/records';
  }
  if (file.startsWith('test/') || file.startsWith('tools/') || /\.test\.tsx?$/.test(file)) return undefined;
  if (/^(sandbox|test|tools)\//.test(target)) return 'only tests and tools may import it';
  if (floorOf(target) > floorOf(file)) return 'it is on a higher floor, and imports run downwards only';
  if (screenOf(target) && screenOf(file) && screenOf(target) !== screenOf(file))
    return 'a screen may not import another one';
  return undefined;
}

const args = ['ls-files', '-co', '--exclude-standard', '*.ts', '*.tsx'];
const files = execFileSync('git', args, { encoding: 'utf8' });
const faults = files
  .split('\n')
  .filter((file) => file && existsSync(file))
  .flatMap((file) => {
    const imports = readFileSync(file, 'utf8').matchAll(/(?:from|import|import\()\s*'([.~][^']*)'/g);
    return [...imports].flatMap(([, path = '']) => {
      if (path.startsWith('../..')) return [`${file}: imports ${path}: write the path from the root, "~/…"`];
      const target = path.startsWith('~/') ? path.slice(2) : posix.join(posix.dirname(file), path);
      const why = fault(file, target);
      return why ? [`${file}: may not import ${target}: ${why}`] : [];
    });
  });
for (const line of faults) console.error(line);
process.exit(faults.length ? 1 : 0);
