import type { ButtonVariant } from '@vemora/ui';
import type { StillSo } from '../../api/request';
import type { ApiOptions } from '../../core/client';
import type { Kind } from '../form/kinds';
import type { SentForm } from '../form/sentForm';
import type { Form } from '../form/useForm';
import { isMissing } from '../words';
import type { AsSeen } from '../write/asSeen';
import { storedValue, type Typed } from './storedRecord';

export type Kinds = Readonly<Record<string, Kind<unknown>>>;

type Fields = Form<Record<string, string>, Kinds>;

/** What is typed into the fields of some tools, by the fields' keys. */
export interface ToolForm
  extends Pick<
    Fields,
    'values' | 'unsaved' | 'changed' | 'field' | 'set' | 'toSend' | 'canRead' | 'restsOn'
  > {
  /** What one action sends of it, for its write; nothing where it sends no field. */
  sentBy: (action: ToolAction) => SentForm | undefined;
}

interface Value {
  /** The field, or fields, that it comes from. */
  field?: string | readonly string[];
  /**
   * @param stored What the action replaces, as it stands at the service now.
   * @param name Under which the value is sent.
   */
  of: (form: ToolForm, stored: unknown, name: string) => unknown;
}

/**
 * What a request sends under one name. The key of a field stands for its trimmed text, or what its kind
 * makes of it; a blank one is left out. The functions below are for everything else.
 */
export type Sent = string | Value;

export const orElse = (field: string, whenBlank: unknown): Sent => ({
  field,
  of: (form) => form.toSend(field, whenBlank),
});

/**
 * Where nobody has typed, what is stored under the same name goes out again. A field that was emptied is sent as
 * blank, and so is what was never stored.
 * @param as What the service expects, where it answers something else.
 */
export const orStored = (sent: Sent, as = (stored: unknown) => stored): Sent => {
  const value = asValue(sent);
  return {
    field: value.field,
    of: (form, record, name) => {
      const typed = value.of(form, record, name);
      // A field for yes or no says neither when it was emptied.
      const mayBeEmptied = typeof typed !== 'boolean';
      const isTyped = [value.field ?? []]
        .flat()
        .some((field) => form.values[field]?.trim() || (mayBeEmptied && field in form.unsaved));
      const stored = isTyped ? undefined : storedValue(record, name);
      return isMissing(stored) ? typed : as(stored);
    },
  };
};

/** Untrimmed. Left out only while nobody has typed there: an emptied field sends an empty text. */
export const asTyped = (field: string): Sent => ({ field, of: ({ values }) => values[field] });

/** Untrimmed, and an empty text also where nobody has typed. */
export const exactly = (field: string): Sent => ({
  field,
  of: ({ values }) => values[field] ?? '',
});

/** A code, in capitals; left out in the same way. */
export const codeTyped = (field: string): Sent => ({
  field,
  of: ({ values }) => values[field]?.trim().toUpperCase(),
});

export const always = (value: unknown): Sent => ({ of: () => value });

/**
 * What an action replaces. Nothing goes out where that has changed since the worker began to type:
 *
 * `asSeen(read, (data, typed) => …)` | what stands there now, chosen by what is typed where it must be; of a raw
 *                                    | answer by `recordWith`
 * 'its record'                       | the record in whose row it stands: the `restsOn` of `ToolRecords`
 * 'one value'                        | only what was just chosen, whatever stood there
 * 'versioned'                        | the service refuses any other version than the one that is sent
 */
export type Replaced = AsSeen<StillSo, Typed> | 'its record' | 'one value' | 'versioned';

/** One button and the request that it sends. */
export type ToolAction = ToolRequest &
  (
    | {
        /** "POST" by default. "GET" and "DELETE" send no body. */
        method?: 'GET' | 'DELETE';
        replaces?: Replaced;
      }
    | { method: 'PUT' | 'PATCH'; replaces: Replaced }
  );

interface ToolRequest {
  label: string;
  /** "secondary" by default. */
  variant?: ButtonVariant;
  /** The fields that must not be blank. */
  needs?: readonly string[];
  /** Where it goes; `typed` gives the trimmed text of a field. */
  path: string | ((typed: (field: string) => string) => string);
  body?: Readonly<Record<string, Sent>>;
  /** How a second one of the same is known, of a "POST": see `post`. Without, its worker is told first. */
  known?: 'versioned' | 'same again';
  /** What is said after a success. */
  ok?: string;
  /** Whether the answer is shown as the tools' result. */
  show?: boolean;
}

export interface ToolRow {
  /** The labels by their fields' keys; "long" texts have several lines. */
  fields?: Readonly<Record<string, string | { long: string }>>;
  actions: readonly ToolAction[];
}

function asValue(sent: Sent): Value {
  return typeof sent === 'string' ? { field: sent, of: (form) => form.toSend(sent) } : sent;
}

function fieldsInPath({ path }: ToolAction): string[] {
  const asked: string[] = [];
  if (typeof path !== 'string') {
    path((field) => {
      asked.push(field);
      return field;
    });
  }
  return asked;
}

/** Every field that has a part in a request. */
export const fieldsOf = (action: ToolAction): string[] => [
  ...(action.needs ?? []),
  ...fieldsInPath(action),
  ...Object.values(action.body ?? {}).flatMap((sent) => asValue(sent).field ?? []),
];

/** Without it the address would lack one of its parts. */
function isAddressed({ path }: ToolAction, form: ToolForm): boolean {
  if (typeof path === 'string') return true;
  try {
    path((field) => (form.values[field]?.trim() ? 'typed' : ''));
    return true;
  } catch {
    return false;
  }
}

/** All that the request needs is there, and everything in it can be read. */
export const mayRun = (action: ToolAction, form: ToolForm): boolean =>
  (action.needs ?? []).every((field) => form.values[field]?.trim()) &&
  isAddressed(action, form) &&
  form.canRead(...fieldsOf(action));

const WITHOUT_BODY: ReadonlySet<string> = new Set(['GET', 'DELETE']);

const addressIn = ({ path }: ToolAction, { values }: ToolForm): string =>
  typeof path === 'string' ? path : path((field) => values[field]?.trim() ?? '');

/** The address, and what is sent there. */
export function requestOf(
  action: ToolAction,
  form: ToolForm,
  stored?: unknown,
): [address: string, ApiOptions] {
  const { method = 'POST', body = {} } = action;
  const values = Object.entries(body).map(([name, sent]) => [
    name,
    asValue(sent).of(form, stored, name),
  ]);
  return [
    addressIn(action, form),
    {
      method,
      body: WITHOUT_BODY.has(method) ? undefined : Object.fromEntries(values),
      asWritten: true,
    },
  ];
}

/** Where an action goes; nothing while its fields lack something. */
export const addressOf = (action: ToolAction, form: ToolForm): string | undefined =>
  isAddressed(action, form) ? addressIn(action, form) : undefined;
