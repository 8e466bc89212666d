import { journeyCount, outcomeOf } from './outcome';

test.each([
  ['all went well', true, '# pass 3\n# fail 0\n# cancelled 0', { passed: 3, failed: 0 }],
  ['two failed', false, '# pass 1\n# fail 2\n# cancelled 0', { passed: 1, failed: 2 }],
  [
    'one never ended, which its runner does not call a failure',
    false,
    '# pass 2\n# fail 0\n# cancelled 1',
    { passed: 2, failed: 1 },
  ],
  ['none was run', false, 'no such file', { passed: 0, failed: 1 }],
])('journeys of which %s', (_, ok, output, outcome) => {
  expect(outcomeOf(ok, journeyCount(output))).toEqual(outcome);
});
