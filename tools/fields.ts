// Writes core/request/fields.ts: the names of all fields in the server's answers by type, as the records declare them.
// With --check it only tells whether that table is up to date.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { Node, PropertySignatureDeclaration } from 'typescript/ast';
import { isInterfaceDeclaration, isPropertySignatureDeclaration } from 'typescript/ast/is';
import { API, type Type, TypeFlags, type TypeReference } from 'typescript/sync';

const TABLE = 'core/request/fields.ts';
const RECORDS = [
  'core/request/answer.ts',
  'core/types.ts',
  ...readdirSync('api/records').map((file) => `api/records/${file}`),
];
/** Names that mean something else in every record. Their values stay as they are sent. */
const OPEN = ['activityId', 'context', 'id'];

/** `String` leaves out texts with fixed words (`'PAID' | 'VOID'`): they are never sent as numbers. */
const FLAGS = { boolean: TypeFlags.BooleanLike, number: TypeFlags.NumberLike, string: TypeFlags.String };
type Kind = keyof typeof FLAGS;
const kinds = Object.keys(FLAGS) as Kind[];

const api = new API({ cwd: process.cwd() });
const [project] = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
if (!project) throw new Error('tsconfig.json has no project');
const { program, checker } = project;

function fieldsIn(node: Node): PropertySignatureDeclaration[] {
  // These are only sent, never read.
  if (isInterfaceDeclaration(node) && node.name.text.endsWith('Request')) return [];
  const fields = isPropertySignatureDeclaration(node) ? [node] : [];
  node.forEachChild((child) => void fields.push(...fieldsIn(child)));
  return fields;
}

/** The kinds of values that a type allows, also as items of a list. */
function kindsOf(type: Type): Kind[] {
  if (type.isUnionType()) return type.getTypes().flatMap(kindsOf);
  if (checker.isArrayType(type)) return checker.getTypeArguments(type as TypeReference).flatMap(kindsOf);
  return kinds.filter((kind) => type.flags & FLAGS[kind]);
}

const declared = new Map<string, { file: string; allowed: Kind[] }[]>();
for (const file of RECORDS) {
  const source = program.getSourceFile(file);
  const fields = source ? fieldsIn(source) : [];
  const types = checker.getTypeAtLocation(fields);
  for (const [at, field] of fields.entries()) {
    const name = field.name.getText(source);
    const allowed = kindsOf(types[at] as Type);
    if (allowed.length && !OPEN.includes(name)) declared.set(name, [...(declared.get(name) ?? []), { file, allowed }]);
  }
}
api.close();

const table: Record<Kind, string[]> = { boolean: [], number: [], string: [] };
const faults: string[] = [];
for (const [name, places] of declared) {
  // What all records allow: a number, if one of them says `number` and the others `Id`.
  const common = kinds.filter((kind) => places.every(({ allowed }) => allowed.includes(kind)));
  const [kind] = common;
  if (!kind)
    faults.push(`${name}: ${places.map(({ file, allowed }) => `${allowed.join(' | ')} (${file})`).join(', ')}`);
  // `boolean | number` is a switch, and `number | string` stays as it is sent.
  else if (kind === 'boolean' || common.length === 1) table[kind].push(name);
}
if (faults.length) {
  console.error(`The app knows the fields of answers by their names, but these have several types in the records.
Declare one type, or \`number | string\` where both may come. Records that are only sent are named "…Request".
${faults.join('\n')}`);
  process.exit(1);
}

const wrapped = (names: string[]) =>
  names
    .sort()
    .join(' ')
    .replace(/(.{1,115})(?: |$)/g, '\n    $1');
const text = `// Written by "npm run format" from the records in api/records. Don't change it here.

/** The names of all fields in the server's answers, by type. */
export const fields = {
${kinds.map((kind) => `  ${kind}: \`${wrapped(table[kind])}\`,\n`).join('')}};
`;
if (!process.argv.includes('--check')) writeFileSync(TABLE, text);
else if (readFileSync(TABLE, 'utf8') !== text) {
  console.error(`${TABLE} is out of date: run "npm run format"`);
  process.exit(1);
}
