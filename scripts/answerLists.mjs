// Writes down which lists the types promise in each answer, so that the console has them at hand while it runs.
// `npm test` does it by itself, and fails when something had changed.
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { register } from 'tsx/esm/api';

register();
const { answerTypes } = await import('../e2e/walks/oddAnswers/answerTypes.ts');

const FILE = 'operations-app/api/answerLists.json';
/** Categories hold categories: so many levels are written down. */
const LEVELS = 4;

/** The ways to every promised list in an answer, such as "rows.[].flags"; "[]" is any item, "*" any field. */
function listsIn({ items, fields, values, optional }, way = [], around = []) {
  const shape = items ?? fields ?? values;
  if (around.filter((one) => one === shape).length >= LEVELS) return [];
  const within = (part, name) => listsIn(part, [...way, name], [...around, shape]);
  return [
    ...(items && !optional && way.length ? [way.join('.')] : []),
    ...(items ? within(items, '[]') : []),
    ...[...(fields ?? [])].flatMap(([name, field]) => within(field, name)),
    ...(values ? within(values, '*') : []),
  ];
}

const found = new Map();
for (const { address, shape } of answerTypes()) {
  const pattern = address.source.replaceAll('\\/', '/').replaceAll('[^/]+', '*').slice(1, -1);
  const lists = listsIn(shape);
  if (lists.length) found.set(pattern, new Set([...(found.get(pattern) ?? []), ...lists]));
}

const letters = (pattern) => pattern.replaceAll('*', '').length;
const places = (pattern) => pattern.length - letters(pattern);
// An address of its own goes before one that has a place for any id, and also fits it.
const sorted = [...found].sort(
  ([one], [other]) =>
    places(one) - places(other) || letters(other) - letters(one) || (one < other ? -1 : 1),
);
const table = Object.fromEntries(sorted.map(([pattern, lists]) => [pattern, [...lists].join(' ')]));
const text = `${JSON.stringify(table, null, 2)}\n`;
if (!existsSync(FILE) || readFileSync(FILE, 'utf8') !== text) {
  writeFileSync(FILE, text);
  console.log(`${FILE} was behind the types. It is written anew: keep it with your change.`);
  process.exitCode = 1;
}
