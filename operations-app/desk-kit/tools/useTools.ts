import { useQueryClient } from '@tanstack/react-query';
import { errorMessage } from '@vemora/ui';
import { useState } from 'react';
import { apiFetch } from '../../core/client';
import { sendOnce } from '../../core/unanswered';
import { anyMessage } from '../outcome/failureWords';
import type { AsSeen } from '../write/asSeen';
import type { Families } from '../write/refreshFamilies';
import { useWrite, type Write } from '../write/useWrite';
import { addressOf, type Kinds, requestOf, type ToolAction, type ToolForm } from './tool';
import { useToolForm } from './useToolForm';

const EVERY_READ: Families = () => true;

interface Options {
  /** Begins the test id of every field. */
  ids: string;
  /** What the fields must be, for those that are more than a text. */
  kinds?: Kinds;
  /** Fields that go with a success, such as a reason that the next action would send once more. */
  once?: readonly string[];
  /** What is said after a success that has no words of its own; by default "Done." */
  ok?: string;
  /** What a success makes stale; by default all that was ever read. */
  refresh?: Families;
}

interface Press {
  action: ToolAction;
  /** Where its fields are. */
  form: ToolForm;
  /** Which buttons it belongs to: beside these it is told how it ended. */
  place: string;
  /** What the record in whose row they stand is called. */
  name?: string;
  /** The same as the worker sees it. */
  record?: AsSeen<unknown, unknown>;
}

/** What must be as the worker saw it. */
function restsOn({ action: { replaces }, form, record }: Press): AsSeen<unknown, unknown> | null {
  if (typeof replaces !== 'object') {
    if (replaces === 'its record' && !record)
      throw new Error('These records lack their `restsOn`.');
    return record ?? null;
  }
  const { see, ...replaced } = replaces;
  return { ...replaced, see: (data) => see(data, form.values) };
}

export interface Tools extends Omit<Write<unknown, Press>, 'form'> {
  ids: string;
  form: ToolForm;
  /** The last answer that was to be shown. */
  result: unknown;
}

/** The fields of some tools, and the one request at a time that their buttons send. */
export function useTools({
  ids,
  kinds = {},
  once,
  ok: otherwise = 'Done.',
  refresh = EVERY_READ,
}: Options): Tools {
  const queries = useQueryClient();
  const form = useToolForm(kinds, { once });
  const [found, setFound] = useState<{ answer: unknown; lookUp?: ToolAction; address?: string }>();
  const write = useWrite({
    form: ({ action, form: typed }) => typed.sentBy(action),
    of: ({ place, name }) => ({ id: place, name }),
    restsOn,
    // An id that no address can have is refused here, and told like any other refusal.
    send: async (press: Press) => {
      const replaced = restsOn(press);
      const data = replaced && queries.getQueryData(replaced.read.queryKey);
      const stored = data === undefined ? undefined : replaced?.see(data as never, press);
      const request = requestOf(press.action, press.form, stored);
      const go = () => apiFetch(...request);
      const { method = 'POST', known } = press.action;
      const isKnownAgain = method !== 'POST' || known !== undefined;
      return isKnownAgain ? go() : sendOnce(request, go);
    },
    // What is looked up shows by itself.
    done: (_answer, { action: { method, ok = method === 'GET' ? undefined : otherwise } }) => ok,
    // What only looks something up changes nothing.
    failed: (error, { action }) =>
      action.method === 'GET' ? errorMessage(error, 'Something went wrong.') : anyMessage(error),
    refresh,
    // A refusal often means that the record has moved on.
    refreshAlways: true,
  });
  const run = async (press: Press) => {
    const ended = await write.run(press);
    if (ended && press.action.show) {
      const lookUp =
        press.action.method === 'GET' && press.form === form ? press.action : undefined;
      setFound({ answer: ended.answer, lookUp, address: lookUp && addressOf(lookUp, form) });
    }
    return ended;
  };
  // What was looked up, also late, never stands under another id.
  const result =
    found?.lookUp && addressOf(found.lookUp, form) !== found.address ? undefined : found?.answer;
  return { ...write, run, ids, form, result };
}

/** The tools for one record of a list: nothing is decided on it that has changed since it was read. */
export const toolsFor = (
  tools: Tools,
  of: { id: string; name: string },
  seen: AsSeen<unknown, string> | undefined,
): Tools => ({
  ...tools,
  run: (press) =>
    tools.run({
      ...press,
      name: of.name,
      record: seen && { ...seen, see: (data) => seen.see(data, of.id) },
    }),
});
