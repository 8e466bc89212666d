import { segment } from './path';

test('a value stays one part of its path', () => {
  expect(segment('1/../2?admin=1#x')).toBe('1%2F..%2F2%3Fadmin%3D1%23x');
  for (const value of ['.', '..']) expect(() => segment(value)).toThrow(RangeError);
});
