import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';

export interface Note {
  /** As typed, which is how it is sent. */
  text: string;
  write: (text: string) => void;
  clear: () => void;
  /** For the write that sends it; nothing where something was typed for another record. */
  form?: SentForm;
}

/** The one reason of a desk. What was typed for one record never goes out with another. */
export function useNote(queue: string, record = ''): Note {
  // Without a record it was typed before one was opened.
  const form = useForm({ text: '', record: '' }, { of: queue, once: true });
  const { text, record: typedFor } = form.values;
  const isOwn = !typedFor || typedFor === record;
  return {
    text: isOwn ? text : '',
    write: (next) => form.set({ text: next, record }),
    clear: form.reset,
    form: isOwn ? form : undefined,
  };
}
