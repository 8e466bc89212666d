import { createHooks } from './hooks';

test('a hook runs all its extensions and gives the result of the last one', () => {
  const ran: unknown[] = [];
  const extension = (more: number) => ({
    cbTax: (amount: number) => {
      ran.push(amount);
      return amount + more;
    },
  });
  const hooks = createHooks(extension(1), {}, extension(2));
  expect([hooks.cbTax(10), ran]).toEqual([12, [10, 10]]);
  expect(hooks.o2oFlag()).toBeNull();
  expect(createHooks().cbTax(1, { default: (amount) => amount + 1 })).toBe(2);
});
