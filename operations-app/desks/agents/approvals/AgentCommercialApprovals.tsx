import {
  Button,
  Card,
  ChoiceButtons,
  Row,
  Section,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import {
  APPROVAL_FORMS,
  type ApprovalValues,
  type Control,
  NO_VALUES,
  VALUE_KINDS,
} from './approvalForms';

/** What Master Agents earn, where they and personal sellers are paid, and sellers' listings. */
export function AgentCommercialApprovals() {
  const [chosen, setChosen] = useState('policy');
  const current = APPROVAL_FORMS.find(({ value }) => value === chosen) ?? APPROVAL_FORMS[0];
  const form: ApprovalValues = useForm(NO_VALUES, { kinds: VALUE_KINDS, once: true });
  // The evidence was checked for what stood there then: any change since takes that back, also one that is undone.
  const [checked, setChecked] = useState<string>();
  const typed = JSON.stringify(form.touched);
  const confirmed = checked === typed;
  if (checked && !confirmed) setChecked(undefined);
  const approve = useWrite({
    form,
    send: () => current.send(form),
    done: (answer) => `Saved. ${answer?.id ?? answer?.listingId ?? ''} ${answer?.status ?? ''}`,
    failed: messageOr('Approval not saved.'),
  });
  const { busy } = approve;
  const ready = confirmed && form.readable && current.needs.every((name) => form.values[name]);
  return (
    <Section title="Commercial approvals">
      <ChoiceButtons
        label="Approval"
        options={APPROVAL_FORMS}
        value={current.value}
        disabled={busy}
        onValueChange={(next) => {
          setChosen(next);
          setChecked(undefined);
          form.reset();
          approve.clear();
        }}
      />
      <Card>
        <Stack gap={3}>
          {current.controls.map((control) => (
            <FormControl
              key={'says' in control ? control.says : control.label}
              of={control}
              form={form}
            />
          ))}
          <Row>
            <Button
              chosen={confirmed}
              disabled={busy}
              onPress={() => setChecked(confirmed ? undefined : typed)}
            >
              {confirmed
                ? 'Confirmed: evidence checked'
                : 'I have independently checked the required evidence'}
            </Button>
          </Row>
          <Row>
            <Button disabled={!ready} loading={busy} onPress={() => approve.run()}>
              Save approval
            </Button>
          </Row>
          <Outcome of={approve} />
        </Stack>
      </Card>
    </Section>
  );
}

function FormControl({ of: control, form }: { of: Control; form: ApprovalValues }) {
  if ('says' in control) return <ThemedText tone="muted">{control.says}</ThemedText>;
  if ('field' in control) return <TextInput label={control.label} {...form.field(control.field)} />;
  return (
    <ChoiceButtons
      label={control.label}
      options={control.options}
      {...form.choice(control.choice)}
    />
  );
}
