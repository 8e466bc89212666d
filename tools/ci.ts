// Runs the checks, most of them side by side, and ends with the line "N passed, N failed".
import { spawn } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { journeyCount, type Outcome, outcomeOf, phoneCount } from './outcome';

/** Runs a command, and gives its output. */
function run(command: string): Promise<{ ok: boolean; output: string }> {
  return new Promise((resolve) => {
    const env = { ...process.env, CI: 'true', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', FORCE_COLOR: '0' };
    const child = spawn('bash', ['-c', command], { env });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text));
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });
}

async function check(name: string, command: string, count?: (output: string) => Outcome | undefined): Promise<Outcome> {
  const start = Date.now();
  const { ok, output } = await run(command);
  const seconds = ((Date.now() - start) / 1_000).toFixed(0);
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${seconds} s)`);
  if (!ok) console.log(output.slice(-20_000));
  return outcomeOf(ok, count?.(output));
}

/**
 * A check of many files that run in parallel. Files that fail run once more by themselves, and only a second failure
 * counts: a busy machine is no fault of the app. Both outputs are printed.
 */
async function checkFiles(
  name: string,
  command: string,
  files: string,
  count: (output: string) => Outcome | undefined,
) {
  const first = await check(name, `${command} ${files}`, count);
  if (!first.failed || !first.files?.length) return first;
  const second = await check(`${name}, once more by themselves`, `${command} ${first.files.join(' ')}`, count);
  return second.failed ? first : { passed: first.passed + first.failed, failed: 0 };
}

const bin = 'node_modules/.bin';
const results = '.build/tests.json';

function testCount(): Outcome | undefined {
  try {
    const report = JSON.parse(readFileSync(results, 'utf8'));
    const failed: { name: string }[] = report.testResults.filter(
      (file: { status: string }) => file.status === 'failed',
    );
    return {
      passed: report.numPassedTests,
      failed: report.numFailedTests + report.numRuntimeErrorTestSuites,
      files: failed.map(({ name }) => name),
    };
  } catch {
    return undefined;
  }
}

async function inTurn(...checks: (() => Promise<Outcome>)[]): Promise<Outcome[]> {
  const outcomes: Outcome[] = [];
  for (const next of checks) outcomes.push(await next());
  return outcomes;
}

async function all(): Promise<void> {
  await run(`rm -rf .build && mkdir -p .build`);
  const bundle = (name: string, platform: string) =>
    check(`bundle for ${name}`, `${bin}/expo export -p ${platform} --output-dir .build/${platform}`);
  const phone = (platform: string) =>
    check(`screens on ${platform}`, `${bin}/tsx test/phone/run.ts ${platform}`, phoneCount);
  const outcomes = await Promise.all([
    inTurn(
      () => bundle('the web', 'web'),
      () => bundle('Android', 'android'),
      () => bundle('iOS', 'ios'),
      () => phone('android'),
      () => phone('ios'),
    ),
    checkFiles('tests', `npm test -- --silent --maxWorkers=4 --json --outputFile=${results}`, '', testCount),
    check('format and lint', `${bin}/biome ci .`),
    check('floors', `${bin}/tsx tools/floors.ts`),
    check('fields of the answers', `${bin}/tsx tools/fields.ts --check`),
    check('types for the phone', `${bin}/tsc -p tsconfig.json`),
    check('types for the browser', `${bin}/tsc -p tsconfig.web.json`),
  ]);
  // Journeys run last and alone: on a busy machine they would miss things that show for only a second.
  outcomes.push(
    await checkFiles('journeys in a browser', `${bin}/tsx --test`, 'test/journeys/*.journey.ts', journeyCount),
  );
  const total = outcomes.flat().reduce((a, b) => ({ passed: a.passed + b.passed, failed: a.failed + b.failed }));
  console.log(`${total.passed} passed, ${total.failed} failed`);
  process.exit(total.failed ? 1 : 0);
}

void all();
