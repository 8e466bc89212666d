import { createHooks } from './hooks';

test('a hook gives what its last extension gives, after all have run', () => {
  const ran: unknown[] = [];
  const extension = (name: string) => ({ o2oFlag: (value: unknown) => [ran.push([name, value]), name][1] });
  const hooks = createHooks(extension('first'), {}, extension('second'));
  expect(hooks.o2oFlag?.(1)).toBe('second');
  expect(ran).toEqual([
    ['first', 1],
    ['second', 1],
  ]);
  expect(hooks.cbTax?.(1)).toBeNull();
  expect(hooks.cbTax?.(1, { default: (value: number) => value + 1 })).toBe(2);
});
