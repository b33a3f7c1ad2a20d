import { type ComponentProps, useId } from 'react';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { type MakeRequest, useSalesWork } from './salesWork';

interface Props extends Pick<ComponentProps<typeof SendForm>, 'variant' | 'children'> {
  form: SentForm;
  label: string;
  request: MakeRequest;
  /** All fields can be read, and those that it needs are filled in. */
  ready?: boolean;
}

/** Fields that go out together. How it ended is told here too: the top of the page may be far above. */
export function SalesForm({ request, form, ...look }: Props) {
  const id = useId();
  const { held, send, sentBy, outcome, reason } = useSalesWork();
  return (
    <SendForm
      of={{ busy: held, outcome: sentBy === id ? outcome : undefined }}
      tone="success"
      // The same may be recorded once more, with another reason.
      form={{ ...form, isSent: form.isSent && !reason.trim() }}
      onSend={() => send(request, id, form)}
      {...look}
    />
  );
}
