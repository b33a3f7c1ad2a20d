import answerLists from './answerLists.json';

type Fields = Record<string, unknown>;

const patterns = Object.entries(answerLists).map(
  ([address, lists]) =>
    [new RegExp(`^${address.replaceAll('*', '[^/]+')}$`), lists.split(' ')] as const,
);

function fillIn(value: unknown, [name = '', ...rest]: readonly string[]): void {
  if (typeof value !== 'object' || value === null) return;
  const isItem = name === '[]';
  if (isItem !== Array.isArray(value)) return;
  const fields = value as Fields;
  for (const key of isItem || name === '*' ? Object.keys(fields) : [name]) {
    if (rest.length) fillIn(fields[key], rest);
    else fields[key] ??= [];
  }
}

/**
 * A list that its type promises is there, and empty where the service sent nothing in its place: one forgotten
 * list would take a whole screen along. `answerLists.json` follows from the types by itself. The answer is changed.
 */
export function listsFilledIn<Answer>(address: string, answer: Answer): Answer {
  const [path = ''] = address.split('?');
  const [, lists = []] = patterns.find(([pattern]) => pattern.test(path)) ?? [];
  const isBlank = typeof answer === 'object' && answer && Object.keys(answer).length === 0;
  // Without anything at all it is no answer, and must not read as "there are none".
  if (lists.length && isBlank && !Array.isArray(answer)) {
    throw new Error('Could not read the answer. Try again.');
  }
  for (const way of lists) fillIn(answer, way.split('.'));
  return answer;
}
