import { useState } from 'react';
import { apiFetch } from '../../core/client';
import { useForm } from '../form/useForm';
import type { Families } from '../write/refreshFamilies';
import { type PressedForm, usePressedForm } from '../write/toldHere';
import { useWrite, type Write } from '../write/useWrite';
import { contentOf, type Kinds, requestOf, type ToolAction, type ToolForm } from './tool';

const EVERY_READ: Families = () => true;

interface Options {
  /** Begins the test id of every field. */
  ids: string;
  /** What the fields must be, for those that are more than a text. */
  kinds?: Kinds;
  /** What is said after a success that has no words of its own. */
  ok?: string;
  /** What a success makes stale; by default all that was ever read. */
  refresh?: Families;
}

interface Press {
  action: ToolAction;
  /** Where its fields are. */
  form: ToolForm;
}

export interface Tools extends Write<unknown, Press>, PressedForm {
  ids: string;
  form: ToolForm;
  /** The last answer that was to be shown. */
  result: unknown;
  /** This was sent just now: the button waits until something in its fields changes. */
  isSent: (press: Press) => boolean;
}

/** The fields of some tools, and the one request at a time that their buttons send. */
export function useTools({ ids, kinds = {}, ok: otherwise, refresh = EVERY_READ }: Options): Tools {
  const form = useToolForm(kinds);
  const [result, setResult] = useState<unknown>();
  const [sent, setSent] = useState<string>();
  const pressed = usePressedForm();
  const write = useWrite({
    // An id that no address can have is refused here, and told like any other refusal.
    send: async ({ action, form: typed }: Press) => apiFetch(...requestOf(action, typed)),
    done: (_answer, { action: { ok = otherwise } }) => ok,
    refresh,
    // A refusal often means that the record has moved on.
    refreshAlways: true,
  });
  const run = async (press: Press) => {
    const ended = await write.run(press);
    setSent(ended && contentOf(press.action, press.form));
    if (ended && press.action.show) setResult(ended.answer);
    return ended;
  };
  const isSent = ({ action, form: typed }: Press) =>
    sent !== undefined && sent === contentOf(action, typed);
  return { ...write, run, ...pressed, ids, form, result, isSent };
}

/** Fields of their own, for one record among others that share their tools. */
export const useToolForm = (kinds: Kinds, start: Record<string, string> = {}): ToolForm =>
  useForm<Record<string, string>, Kinds>(start, { kinds });
