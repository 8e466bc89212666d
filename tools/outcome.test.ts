import { journeyCount, outcomeOf } from './outcome';

test.each([
  ['all went well', true, '# pass 3\n# fail 0\n# cancelled 0', { passed: 3, failed: 0, files: [] }],
  [
    'two of one file failed',
    false,
    "  location: '/app/test/a.journey.ts:5:1'\n  location: '/app/test/a.journey.ts:9:1'\n# pass 1\n# fail 2\n# cancelled 0",
    { passed: 1, failed: 2, files: ['/app/test/a.journey.ts'] },
  ],
  [
    'one was cancelled, which the runner does not count as a failure',
    false,
    '# pass 2\n# fail 0\n# cancelled 1',
    { passed: 2, failed: 1, files: [] },
  ],
  ['none was run', false, 'no such file', { passed: 0, failed: 1 }],
])('journeys of which %s', (_, ok, output, outcome) => {
  expect(outcomeOf(ok, journeyCount(output))).toEqual(outcome);
});
