import { Button, formatDateTime, Row, Select, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { Verification } from '../../../api/customers/customerAccounts';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { joined } from '../../../desk-kit/words';
import {
  customerLabel,
  customerOptions,
  VERIFICATION_STATUSES,
  VERIFICATION_TYPES,
  verificationDecisions,
} from '../customerRules';
import { AccountWork } from './AccountWork';
import { askForVerification, markFailed, markVerified, revoke } from './accountActions';
import { accountEnding } from './accountEnding';
import { FindCustomer } from './FindCustomer';
import { ReviewedRecords } from './ReviewedRecords';
import { type CustomerWork, useCustomerWork } from './useCustomerWork';

type Work = CustomerWork<'verifications'>;

const STATUSES = [{ value: '', label: 'All records' }, ...customerOptions(VERIFICATION_STATUSES)];

/** Who was asked to prove something, and what came of it. */
export function Verifications() {
  const work = useCustomerWork('verifications', '');
  const { customerId, queue } = work;
  const request = useForm({ type: '' }, { of: customerId, once: true });
  const review = useForm({ failure: '' }, { of: queue.selected, once: true });
  const onSaved = () => {
    request.reset();
    queue.close();
  };
  return (
    <AccountWork of={work} onSaved={onSaved}>
      <FindCustomer of={work}>
        {(found) => (
          <>
            <Select
              label="What must be checked?"
              options={customerOptions(VERIFICATION_TYPES)}
              {...request.choice('type')}
              disabled={work.held}
            />
            <Button
              disabled={work.held || !request.values.type}
              onPress={() => work.ask(askForVerification(found, request.values.type))}
            >
              Request verification
            </Button>
          </>
        )}
      </FindCustomer>
      <ReviewedRecords
        of={work}
        title="Customer verification records"
        filter={
          <View style={styles.filter}>
            <Select
              label="Show"
              options={STATUSES}
              value={work.status}
              disabled={work.busy}
              onValueChange={(status) => queue.filter({ status: status || undefined })}
            />
          </View>
        }
        rows={({ verifications }) => verifications}
        idOf={({ verification_id }) => verification_id}
        line={(one) => ({
          title: one.customer.display_name,
          lines: [joined(customerLabel(one.type), customerLabel(one.status))],
        })}
        button="Review verification"
      >
        {(one) => <Review of={work} verification={one} form={review} />}
      </ReviewedRecords>
    </AccountWork>
  );
}

interface ReviewProps {
  of: Work;
  verification: Verification;
  form: Form<{ failure: string }, object>;
}

function Review({ of: work, verification, form }: ReviewProps) {
  const { customer_id, attempts, submitted_at, status, updated_at } = verification;
  const decisions = verificationDecisions(status);
  const { failure } = form.values;
  // Without its last change nobody can tell whether the record is still the one that was read.
  const held = work.held || !updated_at;
  return (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        {joined(
          accountEnding(customer_id),
          `Attempts: ${attempts}`,
          submitted_at && `Submitted ${formatDateTime(submitted_at)}`,
        )}
      </ThemedText>
      {decisions.includes('VERIFIED') && (
        <>
          <Row>
            <Button disabled={held} onPress={() => work.ask(markVerified(verification))}>
              Mark verified
            </Button>
          </Row>
          <Select
            label="Why did verification fail?"
            options={customerOptions(work.records.data?.failure_categories ?? [])}
            {...form.choice('failure')}
          />
          <Row>
            <Button
              variant="secondary"
              disabled={held || !failure}
              onPress={() => work.ask(markFailed(verification, failure))}
            >
              Mark failed
            </Button>
          </Row>
        </>
      )}
      {decisions.includes('REVOKED') && (
        <Row>
          <Button variant="danger" disabled={held} onPress={() => work.ask(revoke(verification))}>
            Revoke verification
          </Button>
        </Row>
      )}
    </>
  );
}

const styles = StyleSheet.create({ filter: { maxWidth: 320 } });
