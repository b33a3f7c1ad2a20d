import { useForm } from '../form/useForm';
import type { RecordOf } from '../typing/recordOf';
import { fieldsOf, type Kinds, type ToolForm } from './tool';

interface Options {
  /** What stands in the fields at first. */
  start?: Record<string, string>;
  /** The record that all of it belongs to. */
  of?: RecordOf;
  /** Fields that go with a success, such as a message that the next action would send once more. */
  once?: readonly string[];
  /** See `useForm`: what somebody writes to or about the record. */
  draft?: string;
}

/** The fields of some tools. They are one form, of which each action sends its own. */
export function useToolForm(kinds: Kinds, { start = {}, of, once, draft }: Options = {}): ToolForm {
  const form = useForm<Record<string, string>, Kinds>(start, { kinds, of, once, draft });
  return {
    ...form,
    set: form.fill,
    sentBy: (action) => {
      const fields = fieldsOf(action);
      if (!fields.length) return undefined;
      const sent = form.part(fields, JSON.stringify([action.label, action.path]));
      if (typeof action.replaces === 'object') sent.restsOn(action.replaces.read);
      // What was only looked up can be looked up again.
      return action.method === 'GET' ? { ...sent, goesOut: () => () => {} } : sent;
    },
  };
}
