import { Card, Select, Stack, TextInput } from '@vemora/ui';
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
import { type AreaValues, type ChangeProps, changeStart } from './changeForm';
import { PositionChange } from './PositionChange';
import { StatusChange } from './StatusChange';
import { useWorkerWrites } from './useWorkerWrites';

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

const NO_AREA: AreaValues = { cityId: '', kind: '', wardId: '' };

interface Props {
  record: WorkerRecord;
  /** The record was just read, and isn't being read again. */
  fresh: boolean;
  me: WorkforceProfile;
}

/** Everything that can be changed of a worker, one kind at a time with one reason. */
export function ChangeCard({ record, fresh, me }: Props) {
  const [kind, setKind] = useState<Kind>('access');
  // Built anew for every other content of the record: a change rests on all that was seen.
  const seen = reviewSnapshot(record, me.operatorId, me.scope?.countryId);
  const form = useForm(changeStart(record, me), { of: seen, once: ['reason'] });
  const area = useForm(NO_AREA, { of: record.operatorId, once: true });
  const writes = useWorkerWrites(record.operatorId, form);
  const held = useActionsHeld();
  const { reason } = form.values;
  const Fields = FIELDS[kind];
  return (
    <Card>
      <Stack>
        <Select
          label="What do you want to change?"
          options={KINDS}
          disabled={writes.busy}
          value={kind}
          onValueChange={(next) => {
            setKind(next);
            form.set({ reason: '' });
          }}
        />
        <TextInput
          label="Reason for this change"
          {...form.field('reason')}
          error={tooShort(reason, LEAST_REASON)}
        />
        <Fields
          record={record}
          me={me}
          form={form}
          area={area}
          ready={isLongEnough(reason, LEAST_REASON) && fresh && !writes.busy && !held}
          stamp={{ reason, expectedVersion: record.version }}
          writes={writes}
        />
      </Stack>
    </Card>
  );
}
