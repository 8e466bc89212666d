const mockModules = new Map<string, string>();
jest.mock('expo/internal/async-require-module', () => (name: string) => mockModules.get(name));

test('code that hangs can be asked for again, under another address', async () => {
  const onTheWay = new Map<string, () => void>();
  const load = jest.fn((path: string) => new Promise<void>((resolve) => onTheWay.set(path, resolve)));
  const link = { getAttribute: () => '/shared.js' };
  Object.assign(globalThis, { document: { getElementById: () => link }, __loadBundleAsync: load });
  jest.useFakeTimers();
  const bring: (name: string) => Promise<string> = require('./asyncRequire');
  mockModules.set('screen', 'there');

  const hangs = expect(bring('screen')).rejects.toThrow('does not come');
  await jest.advanceTimersByTimeAsync(20_000);
  await hangs;
  const again = bring('screen');
  expect([...onTheWay.keys()]).toEqual(['/shared.js', '/shared.js?again=1']);
  onTheWay.get('/shared.js?again=1')?.();
  expect(await again).toBe('there');
  Reflect.deleteProperty(globalThis, 'document');
});
