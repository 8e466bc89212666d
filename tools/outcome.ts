/** How many tests of a check have passed, and how many have failed. */
export interface Outcome {
  passed: number;
  failed: number;
  /** The files with failures, if the check runs several files. */
  files?: string[];
}

/** A check without a count is one test. A failed check has at least one failure, whatever its count says. */
export function outcomeOf(ok: boolean, counted?: Outcome): Outcome {
  if (!counted) return { passed: Number(ok), failed: Number(!ok) };
  return { ...counted, failed: counted.failed || Number(!ok) };
}

/** Reads the last lines of Node's test runner. */
export function journeyCount(output: string): Outcome | undefined {
  const figure = (name: string) => Number(new RegExp(`^(?:#|ℹ) ${name} (\\d+)`, 'm').exec(output)?.[1] ?? Number.NaN);
  const [passed, failed] = [figure('pass'), figure('fail')];
  const files = new Set(Array.from(output.matchAll(/^\s*location: '(.+?\.ts):/gm), ([, file]) => file as string));
  return passed + failed > 0 ? { passed, failed, files: [...files] } : undefined;
}

/** Reads the last line of the check that opens the phone's screens. */
export function phoneCount(output: string): Outcome | undefined {
  const [, passed, failed] = /^(\d+) passed, (\d+) failed$/m.exec(output) ?? [];
  return passed ? { passed: Number(passed), failed: Number(failed) } : undefined;
}
