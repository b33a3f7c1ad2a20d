import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { RecordOf } from '../form/recordOf';
import { useForm } from '../form/useForm';
import {
  fromNowOn,
  type Reading,
  type ScreenReadings,
  screenReadings,
} from '../write/screenReadings';
import { fieldsOf, type Kinds, type ToolForm } from './tool';

/** A field that was changed and not sent. */
interface Begun {
  /** What the worker had before them when they began to type there; nothing where the desk filled it in. */
  seen?: ScreenReadings;
  /** Older readings lack what they had sent themselves by then. */
  sentAt: number;
}

interface Typing {
  begun: Readonly<Record<string, Begun>>;
  /** Actions that went out, until something in their fields is typed anew. */
  sent: readonly { action: string; fields: readonly string[] }[];
  sentAt: number;
}

/** @param next Gives nothing for a field that has nothing unsent any more. */
function withEach(
  begun: Typing['begun'],
  fields: readonly string[],
  next: (field: string) => Begun | undefined,
): Typing['begun'] {
  const others = Object.entries(begun).filter(([field]) => !fields.includes(field));
  const changed = fields.flatMap((field) => {
    const one = next(field);
    return one ? [[field, one] as const] : [];
  });
  return Object.fromEntries([...others, ...changed]);
}

interface Options {
  /** What stands in the fields at first. */
  start?: Record<string, string>;
  /** The record that all of it belongs to. */
  of?: RecordOf;
  /** Fields that go with a success, such as a message that the next action would send once more. */
  once?: readonly string[];
}

/**
 * The fields of some tools. They are one form, of which each action sends its own: what it replaces counts as it was
 * when the worker began to type there, whatever else was typed or sent meanwhile.
 */
export function useToolForm(kinds: Kinds, { start = {}, of, once }: Options = {}): ToolForm {
  const queries = useQueryClient();
  const form = useForm<Record<string, string>, Kinds>(start, { kinds, of, once });
  const [typing, setTyping] = useState<Typing>({ begun: {}, sent: [], sentAt: 0 });
  const { begun, sent } = typing;
  useEffect(() => {
    const ends = Object.values(begun).map(({ seen }) => seen?.follow(0));
    return () => {
      for (const end of ends) end?.();
    };
  }, [begun]);

  const change = (fields: readonly string[], next: (before: Begun | undefined) => Begun) =>
    setTyping((now) => ({
      ...now,
      begun: withEach(now.begun, fields, (field) => next(now.begun[field])),
      sent: now.sent.filter((one) => !one.fields.some((field) => fields.includes(field))),
    }));

  return {
    ...form,
    field: (name) => {
      const field = form.field(name);
      return {
        ...field,
        onChangeText: (text) => {
          const seen = screenReadings(queries);
          // Each change is told from the one before: a success of that text isn't one of this.
          change([name], (before) =>
            before?.seen ? { ...before } : { seen, sentAt: typing.sentAt },
          );
          field.onChangeText?.(text);
        },
      };
    },
    set: (changes) => {
      change(Object.keys(changes), () => ({ sentAt: 0 }));
      form.set(changes);
    },
    sentBy: (action) => {
      const fields = fieldsOf(action);
      if (!fields.length) return undefined;
      const id = JSON.stringify([action.label, action.path, fields]);
      const isRead = action.method === 'GET';
      return {
        ...form,
        isSent: sent.some((one) => one.action === id),
        seenOf: (read) => {
          // What was given back after a refusal remembers by itself since when it is there.
          if (fields.some((field) => field in form.touched && !begun[field])) {
            return form.seenOf(read);
          }
          return fields
            .flatMap((field) => {
              const { seen, sentAt = 0 } = begun[field] ?? {};
              const reading = seen?.of(read);
              return reading && reading.readAt >= sentAt ? reading : [];
            })
            .reduce<Reading | undefined>(
              (earliest, one) => (earliest && earliest.readAt <= one.readAt ? earliest : one),
              undefined,
            );
        },
        looked: () => {
          form.looked();
          const seen = screenReadings(queries);
          setTyping((now) => ({
            ...now,
            begun: withEach(now.begun, fields, (field) => now.begun[field] && { seen, sentAt: 0 }),
          }));
        },
        sent: () => {
          if (isRead) return;
          form.sentOnly(fields);
          const sentAt = fromNowOn();
          setTyping((now) => {
            const isTypedOn = (field: string) => now.begun[field] !== begun[field];
            return {
              begun: withEach(now.begun, fields, (field) =>
                isTypedOn(field) ? { ...now.begun[field], sentAt } : undefined,
              ),
              sent: fields.some(isTypedOn) ? now.sent : [...now.sent, { action: id, fields }],
              sentAt,
            };
          });
        },
      };
    },
  };
}
