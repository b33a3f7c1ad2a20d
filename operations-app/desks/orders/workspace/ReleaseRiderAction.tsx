import { Button, ConfirmDialog, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { releaseRiderAsOperator } from '../../../api/deliveryGroups';
import { OPS_RELEASE_REASONS, type ReleaseReason } from '../../../api/vocabulary';
import { textToSend } from '../../../desk-kit/typedValues';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  /** The delivery group of the parcel. */
  groupId: string;
  riderName?: string | null;
}

/** Takes a delivery partner off a parcel that hasn't been picked up. */
export function ReleaseRiderAction({ groupId, riderName }: Props) {
  const [open, setOpen] = useState(false);
  const [reason, setReason] = useState<ReleaseReason>('REBALANCING');
  const [note, setNote] = useState('');
  const release = useWrite({
    send: () => releaseRiderAsOperator(groupId, reason, textToSend(note)),
    done: 'Delivery Partner released; the parcel is back in dispatch.',
    failed: 'Could not release the delivery partner.',
    refresh: OPERATIONAL_VIEW_KEYS,
  });
  const mustSayWhy = reason === 'OTHER';

  const confirm = async () => {
    if (!(await release.run())) return;
    setOpen(false);
    setNote('');
  };
  return (
    <Stack gap={2}>
      <Button variant="secondary" size="sm" onPress={() => setOpen(true)}>
        Release delivery partner and re-dispatch
      </Button>
      {!open && <Outcome of={release} />}
      <ConfirmDialog
        open={open}
        title="Release the delivery partner?"
        body={
          <>
            <ThemedText tone="muted">
              {`${riderName || 'The delivery partner'} is taken off this parcel (only before pickup) and dispatch offers it again. The release, reason and your name are recorded.`}
            </ThemedText>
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
            <Outcome of={release} />
          </>
        }
        confirmLabel="Release delivery partner"
        confirmVariant="danger"
        busy={release.busy}
        confirmDisabled={mustSayWhy && !note.trim()}
        onConfirm={confirm}
        onCancel={() => setOpen(false)}
      />
    </Stack>
  );
}
