import { openOutside } from './openOutside.web';

test('an address outside is opened, a script never', async () => {
  const assign = jest.fn();
  Object.assign(window, { location: { assign }, open: () => null });
  for (const address of ['javascript:steal()', ' Java\nscript:steal()']) expect(await openOutside(address)).toBe(false);
  expect(await openOutside('weixin://dl/business')).toBe(true);
  expect(assign.mock.calls).toEqual([['weixin://dl/business']]);
});
