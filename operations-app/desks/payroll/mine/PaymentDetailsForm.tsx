import { Button, Card, InlineAlert, Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  type NewPayrollDestination,
  sendDestinationCode,
  submitDestination,
} from '../../../api/payroll/payroll';
import { phoneNumber } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

const METHODS = [
  { value: 'MOBILE_MONEY', label: 'Mobile money' },
  { value: 'BANK', label: 'Bank account' },
];
const NETWORKS = [
  { value: 'MTN', label: 'MTN' },
  { value: 'AIRTEL', label: 'Airtel' },
];

const START = {
  method: 'MOBILE_MONEY',
  network: 'MTN',
  phone: '',
  bankName: '',
  bankCode: '',
  accountHolderName: '',
  accountNumber: '',
  code: '',
};

/** What belongs to the chosen method, as it was typed. */
function detailsOf({ method, code, network, phone, ...bank }: typeof START): NewPayrollDestination {
  if (method === 'MOBILE_MONEY') return { method, network, phone, code };
  return { method: 'BANK', ...bank, bankCode: bank.bankCode || undefined, code };
}

export function PaymentDetailsForm({ onClose }: { onClose: () => void }) {
  const form = useForm(START, {
    kinds: { phone: phoneNumber },
    once: true,
    stays: ['method', 'network', 'bankName', 'bankCode', 'accountHolderName'],
  });
  const [sentTo, setSentTo] = useState<string>();
  const code = useWrite({
    send: async () => setSentTo((await sendDestinationCode()).sentTo),
    done: null,
    failed: 'The code was not sent.',
  });
  const save = useWrite({
    form,
    send: () => submitDestination(detailsOf(form.values)),
    done: 'Your details are saved. Finance verifies them before you are paid to them.',
    failed: orDoubt('Your details were not saved.'),
    refresh: ['my-payroll-destination'],
  });
  const send = async () => {
    if (!(await save.run())) return;
    setSentTo(undefined);
    onClose();
  };
  return (
    <Card>
      <Stack>
        <InlineAlert>
          A code is sent to your email address, and you confirm it is you. Finance verifies the new
          details before you are paid to them; payments already being prepared keep the details they
          were prepared with.
        </InlineAlert>
        <SendForm
          of={save}
          label="Save"
          ready={!!form.values.code.trim() && !code.busy}
          onSend={send}
          beside={
            <Button variant="secondary" disabled={save.busy} onPress={onClose}>
              Cancel
            </Button>
          }
        >
          <Select label="Paid by" options={METHODS} {...form.choice('method')} />
          {form.values.method === 'MOBILE_MONEY' ? (
            <>
              <Select label="Network" options={NETWORKS} {...form.choice('network')} />
              <TextInput label="Mobile number" keyboardType="phone-pad" {...form.field('phone')} />
            </>
          ) : (
            <>
              <TextInput label="Bank name" {...form.field('bankName')} />
              <TextInput label="Bank code (optional)" {...form.field('bankCode')} />
              <TextInput label="Account holder name" {...form.field('accountHolderName')} />
              <TextInput label="Account number" {...form.field('accountNumber')} />
            </>
          )}
          <Row wrap gap={2}>
            <Button
              variant="secondary"
              loading={code.busy}
              disabled={save.busy}
              onPress={() => code.run()}
            >
              {sentTo === undefined ? 'Send code' : 'Send the code again'}
            </Button>
            {sentTo !== undefined && (
              <ThemedText variant="caption" tone="muted">{`Code sent to ${sentTo}.`}</ThemedText>
            )}
            <Outcome of={code} />
          </Row>
          <TextInput label="Code from your email" {...form.field('code')} />
        </SendForm>
      </Stack>
    </Card>
  );
}
