import { Button, Card, InlineAlert, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import {
  saveWholesaleTradeRules,
  type WholesaleTradeRules,
} from '../../api/wholesale/wholesaleTerms';
import { useReview } from '../../desk-kit/decide/useReview';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { Lines } from '../../desk-kit/layout/Lines';
import { Note } from '../../desk-kit/layout/Note';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useRead } from '../../desk-kit/read/useRead';
import { isMissing } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { FieldGrid } from './FieldGrid';
import { wholesaleTradeRules } from './queries';
import { validWholesaleHours } from './wholesaleAccess';

const YES_NO = [
  { value: 'no', label: 'No' },
  { value: 'yes', label: 'Yes' },
];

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
  const form = useForm({
    review: String(settings.review_window_hours ?? ''),
    payment: String(settings.payment_hold_hours ?? ''),
    verified: settings.require_verified_buyers ? 'yes' : 'no',
  });
  const { review: toReview, payment: toPay, verified } = form.values;
  const seen = useReview({ read: wholesaleTradeRules, see: (rules) => rules.settings });
  const save = useWrite({
    form,
    restsOn: asSeen(wholesaleTradeRules, (rules) => rules.settings),
    send: (_, { still }) =>
      saveWholesaleTradeRules(
        {
          review_window_hours: toReview || null,
          payment_hold_hours: toPay || null,
          require_verified_buyers: verified === 'yes',
        },
        still,
      ),
    done: 'The trade rules are saved.',
    refresh: ['ops-wsettings'],
    refreshAlways: true,
  });
  const valid = validWholesaleHours(toReview) && validWholesaleHours(toPay);
  const change = (changes: Partial<typeof form.values>) => {
    seen.end();
    form.set(changes);
  };
  const hoursField = (name: 'review' | 'payment') => ({
    ...form.field(name),
    onChangeText: (text: string) => change({ [name]: text }),
    keyboardType: 'numeric' as const,
    error: validWholesaleHours(form.values[name]) ? undefined : 'Enter 1 to 1440 whole hours.',
  });
  const review = () => {
    // What the last save came to would look like the answer to this one.
    save.clear();
    // First against what stood there when they began. Who reviews again has been shown what changed.
    seen.begin(undefined, seen.reviewed ? undefined : form);
    form.reviewed();
  };
  return (
    <>
      <SendForm
        of={{ busy: save.busy, outcome: seen.reviewed ? undefined : save.outcome }}
        label="Review changes"
        variant={seen.reviewed && 'secondary'}
        ready={valid && settled && Object.keys(form.unsaved).length > 0}
        onSend={review}
      >
        <FieldGrid>
          <TextInput label="Hours to review (blank = no expiry)" {...hoursField('review')} />
          <TextInput label="Hours to pay (blank = normal hold)" {...hoursField('payment')} />
          <Select
            label="Only verified buyers"
            options={YES_NO}
            {...form.choice('verified')}
            onValueChange={(next) => change({ verified: next })}
          />
        </FieldGrid>
      </SendForm>
      {seen.reviewed && (
        <SendForm
          of={save}
          label="Confirm trade rules"
          ready={valid && seen.standing === 'unchanged'}
          onSend={async () => {
            if (await save.run()) seen.end();
          }}
          beside={
            <Button variant="secondary" disabled={save.busy} onPress={seen.end}>
              Cancel
            </Button>
          }
        >
          <ThemedText>
            These changes apply across Vemora. Review the hours and buyer verification rule above.
          </ThemedText>
          {seen.standing === 'changed' && !save.busy && (
            <InlineAlert tone="alert">
              The rules changed. Review the current values again.
            </InlineAlert>
          )}
        </SendForm>
      )}
    </>
  );
}
