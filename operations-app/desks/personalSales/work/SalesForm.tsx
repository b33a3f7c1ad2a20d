import type { ComponentProps } from 'react';
import type { StillSo } from '../../../api/request';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import type { AsSeen } from '../../../desk-kit/write/asSeen';
import { type MakeRequest, useSalesWork } from './salesWork';

interface Props extends Pick<ComponentProps<typeof SendForm>, 'variant' | 'children'> {
  form: SentForm;
  label: string;
  request: MakeRequest;
  /** What it replaces; nothing for something new. */
  restsOn?: AsSeen<StillSo, unknown>;
  /** All fields can be read, and those that it needs are filled in. */
  ready?: boolean;
}

/** Fields that go out together, with the desk's reason. */
export function SalesForm({ request, restsOn, form, label, ...look }: Props) {
  const { held, write, why, reason } = useSalesWork();
  const send = write.with({ form: sentTogether(form, why), restsOn, of: label });
  return (
    <SendForm
      of={{ busy: held, outcome: send.outcome }}
      label={label}
      tone="success"
      // The same may be recorded once more, with another reason.
      form={{ ...form, isSent: form.isSent && !reason.trim() }}
      onSend={() => send.run(request)}
      {...look}
    />
  );
}
