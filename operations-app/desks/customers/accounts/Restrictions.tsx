import {
  Badge,
  Button,
  formatDateTime,
  Grid,
  Row,
  Select,
  SendOnEnter,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { CustomerSummary, Restriction } from '../../../api/customers/customerAccounts';
import { day } from '../../../desk-kit/form/kinds';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { joined } from '../../../desk-kit/words';
import { customerLabel, customerOptions, validRestrictionDate } from '../customerRules';
import { AccountWork } from './AccountWork';
import { lift, reinstate, restrict, suspend } from './accountActions';
import { accountEnding } from './accountEnding';
import { FindCustomer } from './FindCustomer';
import { ReviewedRecords } from './ReviewedRecords';
import { type CustomerWork, useCustomerWork } from './useCustomerWork';

type Work = CustomerWork<'restrictions'>;

const NEW_RESTRICTION = { reason: '', action: '', until: '', note: '' };
const NO_ACTION = { value: '', label: 'No specific action' };

/** Who may do less than others, and why. */
export function Restrictions() {
  const work = useCustomerWork('restrictions', 'ACTIVE');
  const { customerId, queue } = work;
  const form = useForm(NEW_RESTRICTION, { of: customerId, once: true });
  const review = useForm({ note: '' }, { of: queue.selected, once: true });
  const onSaved = () => {
    form.reset();
    queue.close();
  };
  return (
    <AccountWork of={work} onSaved={onSaved}>
      <FindCustomer of={work}>
        {(found) => <RestrictForm of={work} customer={found} form={form} />}
      </FindCustomer>
      <ReviewedRecords
        of={work}
        title="Active restrictions"
        rows={({ restrictions }) => restrictions}
        idOf={({ restriction_id }) => restriction_id}
        line={(one) => ({
          title: one.customer.display_name,
          mark: one.review_requested_at && <Badge tone="alert">Customer asks for review</Badge>,
          lines: [
            joined(
              customerLabel(one.reason_code),
              formatDateTime(one.created_at),
              one.expires_at && `Ends ${formatDateTime(one.expires_at)}`,
            ),
          ],
        })}
        button="Review restriction"
      >
        {(one) => <Review of={work} restriction={one} form={review} />}
      </ReviewedRecords>
    </AccountWork>
  );
}

interface RestrictFormProps {
  of: Work;
  customer: CustomerSummary;
  form: Form<typeof NEW_RESTRICTION, object>;
}

function RestrictForm({ of: work, customer, form }: RestrictFormProps) {
  const { reason_codes = [], required_actions = [] } = work.records.data ?? {};
  const { reason, action, until, note } = form.values;
  const endsWell = validRestrictionDate(until);
  const complete = !work.held && reason_codes.includes(reason) && endsWell;
  const send = () =>
    work.ask(
      restrict(customer, {
        reasonCode: reason,
        requiredAction: action || null,
        expiresAt: until.trim() || null,
        internalNote: note || null,
      }),
    );
  return (
    <>
      {customer.status === 'SUSPENDED' && (
        <Button
          variant="secondary"
          disabled={work.held}
          onPress={() => work.ask(reinstate(customer))}
        >
          Reinstate account
        </Button>
      )}
      <SendOnEnter onSend={complete ? send : undefined}>
        <Grid minColumnWidth={280} maxColumns={2}>
          <Select
            label="Why restrict this account?"
            options={customerOptions(reason_codes)}
            {...form.choice('reason')}
            disabled={work.held}
          />
          <Select
            label="What should the customer do?"
            options={[NO_ACTION, ...customerOptions(required_actions)]}
            {...form.choice('action')}
            disabled={work.held}
          />
          <TextInput
            label="End date (optional, YYYY-MM-DD)"
            {...form.field('until')}
            error={endsWell ? undefined : day.says}
          />
          <TextInput label="Private note (optional)" {...form.field('note')} />
        </Grid>
      </SendOnEnter>
      <Button variant="danger" disabled={!complete} onPress={send}>
        Restrict account
      </Button>
    </>
  );
}

interface ReviewProps {
  of: Work;
  restriction: Restriction;
  form: Form<{ note: string }, object>;
}

function Review({ of: work, restriction, form }: ReviewProps) {
  const { customer_id, customer, internal_note } = restriction;
  const { note } = form.values;
  return (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        {joined(accountEnding(customer_id), customerLabel(customer.status))}
      </ThemedText>
      {internal_note && (
        <ThemedText variant="bodySmall">{`Private note: ${internal_note}`}</ThemedText>
      )}
      <TextInput label="Review note (required for suspension)" {...form.field('note')} />
      <Row wrap gap={2}>
        <Button disabled={work.held} onPress={() => work.ask(lift(restriction, note))}>
          Lift restriction
        </Button>
        <Button
          variant="danger"
          disabled={work.held || !note.trim()}
          onPress={() => work.ask(suspend(restriction, note))}
        >
          Suspend account
        </Button>
      </Row>
    </>
  );
}
