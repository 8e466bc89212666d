import { existsSync, readdirSync } from 'node:fs';

test('every area has a file here that opens its screens', () => {
  const areas = readdirSync('shell/routes').filter((file) => file !== 'index.ts');
  const isMissing = (file: string) => !existsSync(`test/harsh/${file.replace('.ts', '.test.ts')}`);
  expect(areas.filter(isMissing)).toEqual([]);
});
