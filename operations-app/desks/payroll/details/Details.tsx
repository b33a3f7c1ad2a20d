import { Badge, Button, formatDateTime, Select } from '@vemora/ui';
import { useState } from 'react';
import {
  decideDestination,
  type PayrollDestinationDecision,
  revealDestination,
} from '../../../api/payroll/payroll';
import type { PayrollOverview } from '../../../api/payroll/payrollRecords';
import type { StillSo } from '../../../api/request';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { useNewest } from '../../../desk-kit/typing/useNewest';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { accountWords, destinationWords } from '../payrollWords';
import { payrollDestinations } from '../queries';
import { decisionsOn } from './detailsRules';

const SHOWN = [
  { value: 'PENDING_VERIFICATION', label: 'Waiting for verification' },
  { value: 'CURRENT', label: 'All current' },
  { value: 'SUSPENDED', label: 'On hold' },
  { value: 'REJECTED', label: 'Not accepted' },
];

const DONE: Record<PayrollDestinationDecision, string> = {
  verify: 'The payment details are verified.',
  reject: 'The payment details are rejected.',
  suspend: 'The payment details are on hold.',
  reinstate: 'The payment details are in use again.',
  revoke: 'The payment details are removed.',
};

const LEAST_TO_REVEAL = 5;

/** Where workers want to be paid: Finance verifies it before any money goes there. */
export function Details({ overview: { country, role } }: { overview: PayrollOverview }) {
  const finance = role === 'FINANCE';
  const { params, change } = usePlace('Payroll');
  const filter = knownChoice(SHOWN, params.status) ?? 'PENDING_VERIFICATION';
  const reason = useReason(3);
  const [numbers, setNumbers] = useState<ReadonlyMap<string, string>>(new Map());
  const list = payrollDestinations(country.country_id, filter);
  const details = useRead(list);
  const recordOf = (id: string) => ({
    id,
    name: details.data?.find((one) => one.destinationId === id)?.workerName ?? 'Worker',
  });

  const decide = useWrite({
    form: reason,
    send: async (
      { id, action }: { id: string; action: PayrollDestinationDecision },
      { still }: Sending<StillSo>,
    ) => {
      await decideDestination(id, action, reason.typed || undefined, still);
    },
    restsOn: asSeen(list, (records, { id }: { id: string }) => {
      const now = records.find(({ destinationId }) => destinationId === id);
      return now && { version: now.version, status: now.status, account: now.masked };
    }),
    done: (_, { action }) => DONE[action],
    failed: orDoubt('That did not work.'),
    refresh: ['payroll-destinations', 'payroll-overview'],
    refreshAlways: true,
    of: ({ id }) => recordOf(id),
  });
  const reveal = useWrite({
    // Left there, it would go out with the decision on another worker.
    form: reason,
    send: async (id: string) => {
      const { number } = await revealDestination(id, reason.typed);
      setNumbers((known) => new Map(known).set(id, number));
    },
    done: null,
    failed: 'The number was not shown.',
    of: recordOf,
  });
  const busy = decide.busy || reveal.busy;
  // Hundreds of rows may stand below the reason: no letter of it changes what they take.
  const onDecide = useNewest(decide.run);
  const onReveal = useNewest(reveal.run);
  const mayReveal = reason.trimmed.length >= LEAST_TO_REVEAL;
  const outcomes = [{ outcome: decide.outcome }, { outcome: reveal.outcome }];

  return (
    <>
      <Select
        label="Show"
        value={filter}
        options={SHOWN}
        onValueChange={(status) => change({ status })}
      />
      {finance && (
        <ReasonField
          of={reason}
          label="Reason (reject, hold, remove or see the full number)"
          helperText={`At least ${reason.least} characters, and ${LEAST_TO_REVEAL} to see the full number.`}
        />
      )}
      <DeskRead of={details} compact errorTitle="Couldn't load payment details">
        {(records) => (
          <RecordList
            of={records}
            rowKey="destinationId"
            empty={{
              icon: 'wallet',
              title: 'Nothing here',
              description: 'Payment details workers add appear here for Finance to verify.',
            }}
          >
            {(record) => {
              const { destinationId: id, status, masked } = record;
              const account = accountWords({ ...record, masked: numbers.get(id) ?? masked });
              return (
                <ListEntry>
                  <RecordLine
                    title={joined(record.workerName ?? 'Worker', account)}
                    mark={
                      <Badge tone={status === 'ACTIVE' ? 'healthy' : 'neutral'}>
                        {destinationWords(status)}
                      </Badge>
                    }
                    lines={[
                      joined(
                        record.accountHolderName,
                        `version ${record.version}`,
                        `since ${formatDateTime(record.effectiveFrom)}`,
                      ),
                    ]}
                    actions={
                      finance && (
                        <>
                          {decisionsOn(status).map(({ action, label, variant, needsReason }) => (
                            <Button
                              key={action}
                              size="sm"
                              variant={variant}
                              disabled={busy || (needsReason && !reason.enough)}
                              onPress={() => onDecide({ id, action })}
                            >
                              {label}
                            </Button>
                          ))}
                          <Button
                            size="sm"
                            variant="secondary"
                            disabled={busy || !mayReveal}
                            onPress={() => onReveal(id)}
                          >
                            See full number
                          </Button>
                        </>
                      )
                    }
                  />
                  {/* Above the list it would push another worker's buttons under the finger. */}
                  <Outcome of={outcomes} about={id} />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}
