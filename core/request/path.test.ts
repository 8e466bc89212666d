import { path } from './path';

test('a value stays one part of its path', () => {
  expect(path`/goods/${'1/../2?admin=1#x'}/sku/${7}`).toBe('/goods/1%2F..%2F2%3Fadmin%3D1%23x/sku/7');
  for (const value of ['.', '..']) expect(() => path`/goods/${value}`).toThrow(RangeError);
});
