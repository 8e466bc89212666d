// Swaps one page for a module that throws, so loading the index passes only if that page isn't
// evaluated yet.
test('a piece of the kit is loaded when it is first used', () => {
  jest.mock('./page/EmptyPage', () => {
    throw new Error('loaded too early');
  });
  const kit = require('./index') as typeof import('./index');
  expect(kit.config.SUCCESS_CODE).toBe('K000000');
  expect(() => kit.EmptyPage).toThrow('loaded too early');
});
