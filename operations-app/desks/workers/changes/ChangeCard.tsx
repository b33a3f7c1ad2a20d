import { Card, InlineAlert, Select, Stack, TextInput } from '@vemora/ui';
import { type ComponentType, useState } from 'react';
import type { WorkerRecord } from '../../../api/workers/workforce';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { reviewSnapshot } from '../../../desk-kit/decide/reviewChecks';
import { tooShort } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { LEAST_REASON } from '../workerRules';
import { AccessChange } from './AccessChange';
import { AreasChange } from './AreasChange';
import { type ChangeProps, type ChangeValues, changeStart } from './changeForm';
import { PositionChange } from './PositionChange';
import { StatusChange } from './StatusChange';
import type { WorkerWrites } from './useWorkerWrites';

type Kind = 'access' | 'position' | 'areas' | 'status';

const KINDS: { value: Kind; label: string }[] = [
  { value: 'access', label: 'Work access' },
  { value: 'position', label: 'Job and location' },
  { value: 'areas', label: 'Extra areas' },
  { value: 'status', label: 'Account status' },
];

const FIELDS: Record<Kind, ComponentType<ChangeProps>> = {
  access: AccessChange,
  position: PositionChange,
  areas: AreasChange,
  status: StatusChange,
};

/** What goes out with each kind, besides the reason. */
const SENDS: Record<Kind, readonly (keyof ChangeValues)[]> = {
  access: ['modules'],
  position: ['title', 'level', 'cityId', 'countryId', 'wardId', 'reportsTo'],
  areas: [],
  status: [],
};

interface Props {
  record: WorkerRecord;
  /** The record was just read, and isn't being read again. */
  fresh: boolean;
  me: WorkforceProfile;
  writes: WorkerWrites;
}

/** Everything that can be changed of a worker, one kind at a time with one reason. */
export function ChangeCard({ record, fresh, me, writes }: Props) {
  const [kind, setKind] = useState<Kind>('access');
  // Built anew for every other content of the record: a change rests on all that was seen.
  const seen = reviewSnapshot(record, me.operatorId, me.scope?.countryId);
  const form = useForm(changeStart(record, me), { of: seen });
  const [savedFrom, setSavedFrom] = useState<string>();
  const emptied = useEmptied(seen, form.changed, savedFrom);
  const held = useActionsHeld();
  const { reason } = form.values;
  const Fields = FIELDS[kind];
  return (
    <Card>
      <Stack>
        {emptied && (
          <InlineAlert tone="warning">
            This worker's record has changed, so what you had entered was cleared.
          </InlineAlert>
        )}
        <Select
          label="What do you want to change?"
          options={KINDS}
          // What is entered while a change runs would go with the record that it brings.
          disabled={writes.busy}
          value={kind}
          onValueChange={(next) => {
            setKind(next);
            form.set({ reason: '' });
          }}
        />
        <TextInput
          label="Reason for this change"
          editable={!writes.busy}
          {...form.field('reason')}
          error={tooShort(reason, LEAST_REASON)}
        />
        <Fields
          record={record}
          me={me}
          form={form}
          ready={isLongEnough(reason, LEAST_REASON) && fresh && !writes.busy && !held}
          stamp={{ reason, expectedVersion: record.version }}
          writes={writes}
          onDone={() => {
            const sent: readonly string[] = ['reason', ...SENDS[kind]];
            // What was entered for another kind of change isn't saved by this one, and goes.
            const isAll = Object.keys(form.unsaved).every((name) => sent.includes(name));
            setSavedFrom(isAll ? seen : undefined);
            form.set({ reason: '' });
          }}
        />
      </Stack>
    </Card>
  );
}

/**
 * Whether entries went with the record that they were made on.
 * @param savedFrom The record that the worker's own change has replaced, where it sent all that was entered.
 */
function useEmptied(seen: string, edited: boolean, savedFrom?: string): boolean {
  const [last, setLast] = useState({ seen, edited, emptied: false });
  if (last.seen !== seen) {
    setLast({ seen, edited: false, emptied: last.edited && last.seen !== savedFrom });
  } else if (last.edited !== edited) {
    setLast({ seen, edited, emptied: last.emptied && !edited });
  }
  return last.emptied;
}
