import { readdirSync, readFileSync } from 'node:fs';
import { asExpected } from './expected';

const folder = `${__dirname}/../../api/records`;
const records = readdirSync(folder).map((file) =>
  readFileSync(`${folder}/${file}`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, ''),
);
/** The types that the records give to each field name. A few names have different types in different records. */
const types = new Map<string, Set<string>>();
for (const [, name = '', type = ''] of records.join('\n').matchAll(/\b(\w+)\??: ([^;{}()]+?)(?=;| \})/g)) {
  const said = type.replace(/^readonly |\[\]$| \| null$/g, '').replace(/^'.*'$/, 'string');
  types.set(name, (types.get(name) ?? new Set()).add(said));
}
const namesOf = (type: string) =>
  [...types].flatMap(([name, said]) => (said.size === 1 && said.has(type) ? [name] : []));

/** For each type in the records: a value as one of the server's services sends it, and what it must be read as. */
test.each([
  ['number', /./, ['2', 2]],
  ['boolean', /./, [0, false]],
  ['boolean', /./, ['1', true]],
  ['string', /./, ['2', '2']],
  ['string', /id(s|List)?$/i, [2, '2']],
  // No id at all.
  ['string', /id(s|List)?$/i, [0, 0]],
] as const)('fields that the records type as %s (%s) are read as such: %j', (type, isMeant, [sent, read]) => {
  expect(namesOf(type).filter((name) => isMeant.test(name) && asExpected(sent, name) !== read)).toEqual([]);
});

test.each(['2', 2])('a list of ids holds them in the form of the single id: %j', (sent) => {
  const lists = [...types.keys()].filter((name) => /Ids$/.test(name) && types.has(name.slice(0, -1)));
  const differs = (name: string) => (asExpected([sent], name) as unknown[])[0] !== asExpected(sent, name.slice(0, -1));
  expect(lists.filter(differs)).toEqual([]);
});

test('amounts may have more decimals, and long codes stay texts', () => {
  const sent = {
    marketPrice: '99.000',
    discount: '0.8',
    businessType: '1001',
    houseNum: '1201',
    customerAccount: '100234',
  };
  expect(asExpected(sent)).toEqual({ ...sent, marketPrice: 99, discount: 0.8 });
});
