import { Badge, Button, formatDateTime, Select } from '@vemora/ui';
import { useState } from 'react';
import { decideDestination, revealDestination } from '../../../api/payroll/payroll';
import type { PayrollDestination, PayrollOverview } from '../../../api/payroll/payrollRecords';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../../desk-kit/decide/useReason';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Sending } from '../../../desk-kit/write/useWrite';
import { accountWords, destinationWords } from '../payrollWords';
import { payrollDestinations } from '../queries';
import { type DetailsStep, stepsOn } from './detailsRules';

const SHOWN = [
  { value: 'PENDING_VERIFICATION', label: 'Waiting for verification' },
  { value: 'CURRENT', label: 'All current' },
  { value: 'SUSPENDED', label: 'On hold' },
  { value: 'REJECTED', label: 'Not accepted' },
];

interface Press {
  id: string;
  step: DetailsStep;
}

/** Where workers want to be paid: Finance verifies it before any money goes there. */
export function Details({ overview: { country, role } }: { overview: PayrollOverview }) {
  const finance = role === 'FINANCE';
  const { params, change } = usePlace('Payroll');
  const filter = knownChoice(SHOWN, params.status) ?? 'PENDING_VERIFICATION';
  const reason = useReason(3);
  const reasonToReveal = useReason(5);
  const [numbers, setNumbers] = useState<ReadonlyMap<string, string>>(new Map());
  const list = payrollDestinations(country.country_id, filter);
  const details = useRead(list);
  const recordOf = (id: string) => details.data?.find(({ destinationId }) => destinationId === id);
  const titleOf = (record: PayrollDestination) => {
    const masked = numbers.get(record.destinationId) ?? record.masked;
    return joined(record.workerName ?? 'Worker', accountWords({ ...record, masked }));
  };

  const act = useConfirmedWrite({
    restsOn: asSeen(list, (records, { id }: Press) => {
      const now = records.find(({ destinationId }) => destinationId === id);
      return now && { version: now.version, status: now.status, account: now.masked };
    }),
    of: ({ id }) => ({ id, name: recordOf(id)?.workerName ?? 'Worker' }),
    send: async ({ id, step: { action, asks } }: Press, { still }: Sending<StillSo>) => {
      if (action !== 'reveal') {
        await decideDestination(id, action, asks && reason.typed, still);
        return;
      }
      const { number } = await revealDestination(id, reasonToReveal.typed);
      setNumbers((known) => new Map(known).set(id, number));
    },
    done: (_, { step }) => step.done,
    failed: orDoubt('That did not work.'),
    refresh: ['payroll-destinations', 'payroll-overview'],
    refreshAlways: true,
  });

  return (
    <>
      <Select
        label="Show"
        value={filter}
        options={SHOWN}
        onValueChange={(status) => change({ status })}
      />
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
              const { destinationId: id, status } = record;
              return (
                <ListEntry>
                  <RecordLine
                    title={titleOf(record)}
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
                      finance &&
                      stepsOn(status).map((step) => (
                        <Button
                          key={step.action}
                          size="sm"
                          variant={step.variant}
                          disabled={act.busy}
                          onPress={() => (step.asks ? act.open : act.run)({ id, step })}
                        >
                          {step.label}
                        </Button>
                      ))
                    }
                  />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <DecisionDialog
        of={act}
        words={({ id, step: { label, asks } }) => {
          const record = recordOf(id);
          return { title: label, ...asks, about: record && titleOf(record) };
        }}
        reason={act.opened?.choice.step.action === 'reveal' ? reasonToReveal : reason}
      />
    </>
  );
}
