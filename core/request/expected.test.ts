import { readdirSync, readFileSync } from 'node:fs';
import { asExpected } from './expected';

const records = `${__dirname}/../../api/records`;
const fields = readdirSync(records).flatMap((file) => [
  ...readFileSync(`${records}/${file}`, 'utf8').matchAll(/\b(\w+)\??: ([^;]+);/g),
]);

test('whatever the records call a yes or no is one, also where the server says 1 or 0', () => {
  const namesOf = (isWanted: (type: string) => boolean) =>
    new Set(fields.flatMap(([, name = '', type = '']) => (isWanted(type) ? [name] : [])));
  const others = namesOf((type) => type !== 'boolean');
  const switches = [...namesOf((type) => type === 'boolean')].filter(
    (name) => /^(is|has|can)[A-Z]|Flag$/.test(name) && !others.has(name),
  );
  const wrong = switches.filter((name) => asExpected(0, name) !== false || asExpected('1', name) !== true);
  expect(wrong).toEqual([]);
});

test('a house number is a text, whatever it looks like', () => {
  expect(asExpected({ houseNum: '1201', goodsNum: '1201' })).toEqual({ houseNum: '1201', goodsNum: 1201 });
});
