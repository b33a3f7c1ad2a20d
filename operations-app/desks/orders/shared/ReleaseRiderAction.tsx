import { Button, Select, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { releaseRiderAsOperator } from '../../../api/dispatch/riderAssignment';
import { OPS_RELEASE_REASONS, type ReleaseReason } from '../../../api/vocabulary';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { textToSend } from '../../../desk-kit/typedValues';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';

interface Props {
  /** The delivery group of the parcel. */
  groupId: string;
  riderName?: string | null;
  /** Where the success is told: it takes this action away. */
  tellAt?: OutcomePlace;
}

/** Takes a delivery partner off a parcel that hasn't been picked up. */
export function ReleaseRiderAction({ groupId, riderName, tellAt }: Props) {
  const [reason, setReason] = useState<ReleaseReason>('REBALANCING');
  const [note, setNote] = useState('');
  const release = useConfirmedWrite({
    send: () => releaseRiderAsOperator(groupId, reason, textToSend(note)),
    done: 'Delivery Partner released; the parcel is back in dispatch.',
    failed: 'Could not release the delivery partner.',
    refresh: OPERATIONAL_VIEW_KEYS,
    closes: 'succeeded',
    tellAt,
  });
  const held = useActionsHeld();
  const mustSayWhy = reason === 'OTHER';

  return (
    <Stack gap={2}>
      {!held && (
        <Button variant="secondary" size="sm" onPress={() => release.open()}>
          Release delivery partner and re-dispatch
        </Button>
      )}
      <Outcome of={release} />
      <DecisionDialog
        of={release}
        words={{
          title: 'Release the delivery partner?',
          body: `${riderName || 'The delivery partner'} is taken off this parcel (only before pickup) and dispatch offers it again. The release, reason and your name are recorded.`,
          confirmLabel: 'Release delivery partner',
          confirmVariant: 'danger',
        }}
        confirmDisabled={mustSayWhy && !note.trim()}
        onDone={() => setNote('')}
      >
        <Select
          label="Reason"
          options={OPS_RELEASE_REASONS}
          value={reason}
          onValueChange={setReason}
        />
        <TextInput
          label={mustSayWhy ? 'Why (required)' : 'Note (optional)'}
          value={note}
          onChangeText={setNote}
        />
      </DecisionDialog>
    </Stack>
  );
}
