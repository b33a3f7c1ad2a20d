import { Card, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  saveWholesaleTradeRules,
  type WholesaleTradeRules,
} from '../../api/wholesale/wholesaleTerms';
import { DecisionDialog } from '../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../desk-kit/decide/useDecision';
import { type Kind, whole } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { Lines } from '../../desk-kit/layout/Lines';
import { Note } from '../../desk-kit/layout/Note';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useRead } from '../../desk-kit/read/useRead';
import { isMissing } from '../../desk-kit/words';
import { FieldGrid } from './FieldGrid';
import { wholesaleTradeRules } from './queries';
import { validWholesaleHours } from './wholesaleAccess';

const YES_NO = [
  { value: 'no', label: 'No' },
  { value: 'yes', label: 'Yes' },
];

const hours: Kind<string> = {
  ...whole,
  read: (text) => (validWholesaleHours(text) ? text : undefined),
  says: 'Enter 1 to 1440 whole hours.',
};

const hourWords = (value: string | number | null | undefined, none: string): string =>
  isMissing(value) ? none : `${value} hours`;

const ruleLines = (rules: WholesaleTradeRules): string[] => [
  `Time to review an order: ${hourWords(rules.review_window_hours, 'No expiry')}`,
  `Time to pay: ${hourWords(rules.payment_hold_hours, 'Normal platform hold')}`,
  `Verified buyers only: ${rules.require_verified_buyers ? 'Yes' : 'No'}`,
];

/** The rules of trade between businesses, the same everywhere. */
export function TradeRules({ maySave }: { maySave: boolean }) {
  const rules = useRead(wholesaleTradeRules);
  return (
    <DeskRead of={rules} loading="Loading trade rules…">
      {({ settings }) => (
        <Card>
          <Stack gap={3}>
            <Lines of={ruleLines(settings)} />
            {maySave ? (
              <ChangeRules settings={settings} settled={isSettled(rules)} />
            ) : (
              <Note>Only platform-wide Policies workers can change these rules.</Note>
            )}
          </Stack>
        </Card>
      )}
    </DeskRead>
  );
}

interface ChangeProps {
  settings: WholesaleTradeRules;
  /** They are what stands at the service now. */
  settled: boolean;
}

function ChangeRules({ settings, settled }: ChangeProps) {
  const form = useForm(
    {
      review: String(settings.review_window_hours ?? ''),
      payment: String(settings.payment_hold_hours ?? ''),
      verified: settings.require_verified_buyers ? 'yes' : 'no',
    },
    { kinds: { review: hours, payment: hours } },
  );
  const changed = {
    review_window_hours: form.read('review') ?? null,
    payment_hold_hours: form.read('payment') ?? null,
    require_verified_buyers: form.values.verified === 'yes',
  };
  const save = useDecision({
    form,
    read: wholesaleTradeRules,
    see: (rules) => rules.settings,
    send: (_, { still }) => saveWholesaleTradeRules(changed, still),
    done: 'The trade rules are saved.',
    refresh: ['ops-wsettings'],
  });
  return (
    <>
      <SendForm
        of={save}
        label="Review changes"
        ready={settled && Object.keys(form.unsaved).length > 0}
        onSend={() => save.open()}
      >
        <FieldGrid>
          <TextInput label="Hours to review (blank = no expiry)" {...form.field('review')} />
          <TextInput label="Hours to pay (blank = normal hold)" {...form.field('payment')} />
          <Select label="Only verified buyers" options={YES_NO} {...form.choice('verified')} />
        </FieldGrid>
      </SendForm>
      <DecisionDialog
        of={save}
        words={{
          title: 'Change the trade rules?',
          body: <Lines of={ruleLines(changed)} />,
          confirmLabel: 'Confirm trade rules',
        }}
        changed="The rules changed. Review the current values again."
      >
        <ThemedText>
          These changes apply across Vemora. Review the hours and buyer verification rule above.
        </ThemedText>
      </DecisionDialog>
    </>
  );
}
