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
  const { held, send, sentBy, outcome } = useSalesWork();
  return (
    <SendForm
      of={{ busy: held, outcome: sentBy === id ? outcome : undefined }}
      tone="success"
      form={form}
      onSend={() => send(request, id, form)}
      {...look}
    />
  );
}
