import { encodeUriValue, pathSegment } from '@vemora/ui';
import { ApiError, type ApiOptions, apiFetch, apiFetchText } from '../core/client';
import { sendOnce } from '../core/unanswered';

type Value = string | number | boolean;

/**
 * A service address from a template: each value is encoded, before the "?" as one segment of the
 * path and after it as the value of its key. Segments that would change which address is asked
 * ("", "." and "..") are refused before anything is sent.
 */
export const path = (texts: TemplateStringsArray, ...values: Value[]): string =>
  texts.reduce((built, text, index) => {
    const value = String(values[index - 1]);
    return built + (built.includes('?') ? encodeUriValue(value) : pathSegment(value)) + text;
  });

type QueryValues = Record<string, Value | null | undefined>;

const formValue = (value: Value): string =>
  encodeUriValue(value)
    .replace(/[!'()~]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`)
    .replace(/%20/g, '+');

function joined(address: string, values: QueryValues, encode: (value: Value) => string): string {
  const pairs = Object.entries(values).flatMap(([key, value]) =>
    value === undefined || value === null || value === '' || value === false
      ? []
      : [`${key}=${encode(value)}`],
  );
  if (!pairs.length) return address;
  const start = address.endsWith('?') ? '' : address.includes('?') ? '&' : '?';
  return address + start + pairs.join('&');
}

/**
 * Adds the given values in their order; missing, empty and false ones are left out. Keys that are
 * always written stand in the address itself.
 */
export const withQuery = (address: string, values: QueryValues): string =>
  joined(address, values, encodeUriValue);

/** The same in the encoding of web forms, where a space is "+". */
export const withFormQuery = (address: string, values: QueryValues): string =>
  joined(address, values, formValue);

type ReadOptions = Pick<ApiOptions, 'asWritten'>;

/** What is known of all answers would be a good part of the start script, so it comes beside the first of them. */
const loadLists = () => import('./listsFilledIn').catch(() => undefined);

async function read<Answer>(address: string, options: ApiOptions): Promise<Answer> {
  const lists = loadLists();
  const answer = await apiFetch<Answer | null>(address, options);
  // An answer without a body doesn't say that there is none of what was asked for.
  if (answer === null) throw new ApiError(200, 'Could not read the answer. Try again.');
  return (await lists)?.listsFilledIn(address, answer) ?? answer;
}

/** An address whose answer is never null, as far as its type says what it is. */
type Asked<Answer> = unknown extends Answer ? string : null extends Answer ? never : string;

/** Fails where the answer has no body; `getOrNothing` is for reads to which that says something. */
export const get = <Answer = unknown>(
  address: Asked<Answer>,
  options: ReadOptions = {},
): Promise<Answer> => read(address, options);

/** For what may not be there, such as a rule that nobody has made yet: then the service answers with nothing. */
export async function getOrNothing<Answer>(address: string): Promise<Answer | null> {
  const answer = await apiFetch<Answer | null>(address);
  if (!answer || !Object.keys(answer).length) return answer;
  return (await loadLists())?.listsFilledIn(address, answer) ?? answer;
}

/** Never answered by the device's copy, for what a write is held to. */
export const getNow = <Answer = unknown>(
  address: Asked<Answer>,
  options: ReadOptions = {},
): Promise<Answer> => read(address, { ...options, live: true });

export const getText = apiFetchText;

declare const readAgain: unique symbol;

/**
 * Says that a record was read again right before a write and still is as the worker saw it. Only a `useWrite`
 * with `restsOn` and a `useDecision` have one to give.
 */
export interface StillSo {
  readonly [readAgain]: true;
}

/**
 * Why what replaces stored values can't undo a colleague's change that the worker hasn't seen:
 *
 * a `StillSo`   | the record was read again right before
 * 'versioned'   | the body names the version that it replaces, and the service refuses any other
 * 'one value'   | it sets only what the worker has just chosen, such as a switch, whatever stood there
 * 'own'         | nobody else changes it: the worker's own settings
 */
export type Replaces = StillSo | 'versioned' | 'one value' | 'own';

/**
 * By what a second one of the same is known once the answer to the first was lost.
 *
 * left out       | nobody knows it: its worker is told once, and it goes out only when they press again
 * 'told first'   | the same, for a condition
 * a `StillSo`    | the record that was read again right before would show it
 * 'keyed'        | the body has an id of its own, which outlives the page
 * 'versioned'    | the body names the version or the request that it is for, and what it does can't be done twice: a
 *                | later version is read after a lost answer
 * 'same again'   | a second one changes nothing more, such as a mark that something was read
 * `{ as }`       | what it does, where the rest of the body may be corrected meanwhile: to whom, and how much
 * `{ as, key }`  | the same, and the body has this key, by which the service knows an unchanged one
 */
export type KnownBy =
  | StillSo
  | 'keyed'
  | 'versioned'
  | 'same again'
  | 'told first'
  | { as: readonly unknown[]; key?: string };

/** A slip of an expression in a desk must not pass for a reason. */
function mustBeSaid(given: unknown): void {
  if (given === undefined) throw new Error('Nobody has looked at what this write replaces.');
}

/** Without a body nothing is sent, which differs from an empty record. */
export async function post<Answer = unknown>(
  address: string,
  body?: unknown,
  ...given: [known: KnownBy] | []
): Promise<Answer> {
  const [known = 'told first'] = given;
  if (given.length) mustBeSaid(given[0]);
  const send = () => apiFetch<Answer>(address, { method: 'POST', body });
  if (known === 'told first') return sendOnce([address, body], send);
  return typeof known === 'object' && 'as' in known
    ? sendOnce([address, known.as], send, known.key)
    : send();
}

const replace =
  (method: 'PUT' | 'PATCH') =>
  async <Answer = unknown>(address: string, body: unknown, replaces: Replaces): Promise<Answer> => {
    mustBeSaid(replaces);
    return apiFetch<Answer>(address, { method, body });
  };

export const put = replace('PUT');
export const patch = replace('PATCH');

/**
 * The same for what may wait for the City Manager's approval. What is stored doesn't show it until then, and a second
 * request would stand beside the first.
 */
export const putOrAsk: typeof put = (address, body, replaces) =>
  sendOnce([address, body], () => put(address, body, replaces));

export const del = <Answer = unknown>(address: string, body?: unknown): Promise<Answer> =>
  apiFetch<Answer>(address, { method: 'DELETE', body });
