// Imports run downwards only, no screen imports another, and none climbs more than one folder: says which files break
// that, and exits with 1.
import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';

/** Looks and touch know no goods and no login: those are in the shop's parts above them. */
const FLOORS = [
  ['platform/'],
  ['core/'],
  ['api/'],
  ['tykit/', 'uilib/'],
  ['tykit/biz/', 'tykit/index'],
  ['apps/', 'src/'],
  ['shell/', 'index.ts'],
];
/** The one thing of the app's that the sandbox sees: types of what it answers with. */
const RECORDS = /^api\/records(\/|$)/;

const floorOf = (file: string) => FLOORS.findLastIndex((places) => places.some((place) => file.startsWith(place)));
const screenOf = (file: string) => /^(apps|src\/pages)\/[^/]+/.exec(file)?.[0];

function fault(file: string, target: string): string | undefined {
  if (file.startsWith('sandbox/')) {
    return target.startsWith('sandbox/') || RECORDS.test(target) ? undefined : 'the sandbox stands alone';
  }
  if (file.startsWith('test/') || file.startsWith('tools/') || /\.test\.tsx?$/.test(file)) return undefined;
  if (/^(sandbox|test|tools)\//.test(target)) return 'only tests may use it';
  if (floorOf(target) > floorOf(file)) return 'it stands on a higher floor';
  if (screenOf(target) && screenOf(file) && screenOf(target) !== screenOf(file)) return 'it is another screen';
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
      if (path.startsWith('../..'))
        return [`${file}: imports ${path}: what is not beside it is named from the root, "~/…"`];
      const target = path.startsWith('~/') ? path.slice(2) : posix.join(posix.dirname(file), path);
      const why = fault(file, target);
      return why ? [`${file}: may not import ${target}: ${why}`] : [];
    });
  });
for (const line of faults) console.error(line);
process.exit(faults.length ? 1 : 0);
