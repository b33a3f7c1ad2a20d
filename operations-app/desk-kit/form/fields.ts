import type { TextInputProps } from '@vemora/ui';
import { NothingSent } from '../../core/NothingSent';
import type { Kind, Needed } from './kinds';

type TextName<Values> = {
  [Name in keyof Values]: Values[Name] extends string ? Name : never;
}[keyof Values];
type ToggleName<Values> = {
  [Name in keyof Values]: Values[Name] extends boolean ? Name : never;
}[keyof Values];
type RowsName<Values> = {
  [Name in keyof Values]: Values[Name] extends readonly object[] ? Name : never;
}[keyof Values];
type RowOf<List> = List extends readonly (infer Row)[] ? Row : never;

/** The kinds of a form's texts, and of the texts in its repeated rows. */
export type KindsOf<Values> = {
  [Name in keyof Values]?: Values[Name] extends string
    ? Kind<unknown>
    : Values[Name] extends readonly (infer Row)[]
      ? KindsOf<Row>
      : never;
};

/** Nothing can be blank that is needed: the form waits for it. */
type Blank<Kinds, Name, Otherwise> = Name extends keyof Kinds
  ? Kinds[Name] extends Needed<unknown>
    ? never
    : Otherwise
  : Otherwise;

type ReadAs<Kinds, Name> = Name extends keyof Kinds
  ? Kinds[Name] extends Kind<infer Value>
    ? Value
    : string
  : string;

export interface Row<Values, Kinds> extends Fields<Values, Kinds> {
  key: string;
  remove: () => void;
}

/** What the fields of a form, or of one of its rows, need. */
export interface Fields<Values, Kinds> {
  values: Values;
  /** For a `TextInput`: `<TextInput label="Reason" {...form.field('reason')} />`. */
  field: (
    name: TextName<Values>,
  ) => Pick<TextInputProps, 'value' | 'onChangeText' | 'error' | 'editable' | 'pointerEvents'>;
  /** For a `Select` or `ChoiceButtons`. */
  choice: <Name extends keyof Values>(
    name: Name,
  ) => { value: Values[Name]; onValueChange: (value: Values[Name]) => void; disabled?: boolean };
  /** For a `SelectBox`. */
  toggle: (name: ToggleName<Values>) => { checked: boolean; onToggle: () => void };
  rows: <Name extends RowsName<Values>>(
    name: Name,
  ) => Row<RowOf<Values[Name]>, Name extends keyof Kinds ? Kinds[Name] : object>[];
  add: <Name extends RowsName<Values>>(name: Name, row: RowOf<Values[Name]>) => void;
  set: (changes: Partial<Values>) => void;
  /**
   * The value to send: trimmed, and of the text's kind. A blank one is left out unless told otherwise. Only
   * for the moment of sending: a text that can't be read ends the write.
   */
  toSend: <Name extends TextName<Values>, WhenBlank = undefined>(
    name: Name,
    whenBlank?: WhenBlank,
  ) => ReadAs<Kinds, Name> | Blank<Kinds, Name, WhenBlank>;
  /** The same while drawing: nothing where the text is blank or can't be read. */
  read: <Name extends TextName<Values>>(name: Name) => ReadAs<Kinds, Name> | undefined;
  /** Every text can be read as what it must be. */
  readable: boolean;
  /** It is readable, and all that is needed is there: hold the button while it isn't so. */
  complete: boolean;
  /** The same for some fields, where others don't show. */
  canRead: (...names: TextName<Values>[]) => boolean;
  /** These are there and can be read, for what is needed only by times. */
  has: (...names: TextName<Values>[]) => boolean;
}

type Change<Values> = (next: (now: Values) => Partial<Values>) => void;

const isKind = (kind: unknown): kind is Kind<unknown> =>
  typeof (kind as Kind<unknown> | undefined)?.read === 'function';

/** What screens show beside an amount. Any other unit counts: "1%" is no 1, nor are "2 hrs" 2 minutes. */
const CURRENCY = /^ugx\s*|\s*ugx$/gi;
/** Groups of digits, as in "1,005,000"; "0,500" is half of one. */
const IN_GROUPS = /^[+-]?[1-9]\d{0,2}([\s,]\d{3})+(\.\d+)?$/;

/** What a field says of a text that can't be read: a number in the way screens show it is told how to type it. */
function faultOf({ keyboard, read, says }: Kind<unknown>, text: string): string {
  const bare = text.trim().replace(CURRENCY, '');
  const plain = IN_GROUPS.test(bare) ? bare.replace(/[\s,]/g, '') : bare;
  return keyboard && read(plain) !== undefined ? `Enter it as ${plain}.` : says;
}

export function fieldsOver<Values extends object, Kinds>(
  values: Values,
  change: Change<Values>,
  kinds?: Kinds,
  /** What is on its way waits for the answer. */
  locked: readonly string[] = [],
): Fields<Values, Kinds> {
  const set = (changes: Partial<Values>) => change(() => changes);
  const one = (name: keyof Values, value: unknown) =>
    set({ [name]: value } as unknown as Partial<Values>);
  const textOf = (name: keyof Values) => String(values[name] ?? '');
  const kindOf = (name: keyof Values): unknown => (kinds as Record<keyof Values, unknown>)?.[name];
  const readText = (name: keyof Values): unknown => {
    const kind = kindOf(name);
    const text = textOf(name).trim();
    if (!text) return undefined;
    return isKind(kind) ? kind.read(text) : text;
  };
  const isBlank = (name: keyof Values) => !textOf(name).trim();
  const canRead = (...names: (keyof Values)[]) =>
    names.every((name) => isBlank(name) || readText(name) !== undefined);
  const has = (...names: (keyof Values)[]) => names.every((name) => readText(name) !== undefined);
  const isNeeded = (name: keyof Values) => {
    const kind = kindOf(name);
    return isKind(kind) && kind.needed === true;
  };

  const rows = (name: keyof Values) => {
    const list = values[name] as readonly object[];
    const changeList = (next: (list: readonly object[]) => readonly object[]) =>
      change(
        (now) => ({ [name]: next(now[name] as readonly object[]) }) as unknown as Partial<Values>,
      );
    return list.map((row, place) => ({
      ...fieldsOver<object, unknown>(
        row,
        (next) =>
          changeList((now) =>
            now.map((one, index) => (index === place ? { ...one, ...next(one) } : one)),
          ),
        kindOf(name),
        locked.includes(String(name)) ? Object.keys(row) : [],
      ),
      key: String(place),
      remove: () => changeList((now) => now.filter((_, index) => index !== place)),
    }));
  };
  const isRows = (name: keyof Values) => Array.isArray(values[name]) && kindOf(name) !== undefined;
  const names = Object.keys(kinds ?? {}) as (keyof Values)[];

  const fields = {
    values,
    field: (name: keyof Values) => {
      const kind = kindOf(name);
      return {
        value: textOf(name),
        onChangeText: (text: string) =>
          one(name, isKind(kind) && kind.whileTyping ? kind.whileTyping(text) : text),
        // Who clicked into it would lose what they type until the answer, and send the rest.
        ...(locked.includes(String(name)) && { editable: false, pointerEvents: 'none' as const }),
        ...(isKind(kind) && {
          error: canRead(name) ? undefined : faultOf(kind, textOf(name)),
          ...(kind.keyboard && { keyboardType: kind.keyboard }),
        }),
      };
    },
    choice: (name: keyof Values) => ({
      value: values[name],
      onValueChange: (value: unknown) => one(name, value),
      ...(locked.includes(String(name)) && { disabled: true }),
    }),
    toggle: (name: keyof Values) => ({
      checked: values[name] === true,
      onToggle: () => one(name, !values[name]),
    }),
    rows,
    add: (name: keyof Values, row: object) =>
      change(
        (now) =>
          ({ [name]: [...(now[name] as readonly object[]), row] }) as unknown as Partial<Values>,
      ),
    set,
    read: readText,
    toSend: (name: keyof Values, whenBlank?: unknown) => {
      if (isBlank(name)) return whenBlank;
      const value = readText(name);
      // No slip of a button may send it as something else.
      if (value === undefined) {
        throw new NothingSent(faultOf(kindOf(name) as Kind<unknown>, textOf(name)));
      }
      return value;
    },
    readable: names.every((name) =>
      isRows(name) ? rows(name).every((row) => row.readable) : canRead(name),
    ),
    complete: names.every((name) =>
      isRows(name)
        ? rows(name).every((row) => row.complete)
        : canRead(name) && !(isNeeded(name) && isBlank(name)),
    ),
    canRead,
    has,
  };
  return fields as unknown as Fields<Values, Kinds>;
}
