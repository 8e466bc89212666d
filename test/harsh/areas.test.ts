import { existsSync, readdirSync } from 'node:fs';

test('every area has its file here, in which its screens are opened', () => {
  const areas = readdirSync('shell/routes').filter((file) => file !== 'index.ts');
  const isMissing = (file: string) => !existsSync(`test/harsh/${file.replace('.ts', '.test.ts')}`);
  expect(areas.filter(isMissing)).toEqual([]);
});
