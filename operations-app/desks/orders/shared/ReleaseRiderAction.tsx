import type { DataTag, QueryKey } from '@tanstack/react-query';
import { Button, Row, Select } from '@vemora/ui';
import { releaseRiderAsOperator } from '../../../api/dispatch/riderAssignment';
import { OPS_RELEASE_REASONS, type ReleaseReason } from '../../../api/vocabulary';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { useForm } from '../../../desk-kit/form/useForm';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';

interface Props<Data> {
  /** The delivery group of the parcel. */
  groupId: string;
  riderName?: string | null;
  /** Where the worker sees who carries the parcel: nobody else may be taken off it. */
  read: { queryKey: DataTag<QueryKey, Data, Error> };
  carrier: (data: Data) => object | null | undefined;
}

/** Takes a delivery partner off a parcel that hasn't been picked up. */
export function ReleaseRiderAction<Data>({ groupId, riderName, read, carrier }: Props<Data>) {
  const form = useForm({ reason: 'REBALANCING' as ReleaseReason }, { of: groupId });
  const mustSayWhy = form.values.reason === 'OTHER';
  const note = useReason(mustSayWhy ? 1 : 0);
  const release = useDecision({
    form,
    read,
    see: (data, _riderName: Props<Data>['riderName']) => carrier(data),
    send: () => releaseRiderAsOperator(groupId, form.values.reason, note.trimmed || undefined),
    done: 'Delivery Partner released; the parcel is back in dispatch.',
    failed: 'Could not release the delivery partner.',
    refresh: OPERATIONAL_VIEW_KEYS,
    closes: 'succeeded',
  });
  const held = useActionsHeld();

  return (
    <Row wrap gap={2}>
      {!held && (
        <Button variant="secondary" size="sm" onPress={() => release.open(riderName)}>
          Release delivery partner and re-dispatch
        </Button>
      )}
      <Outcome of={release} />
      <DecisionDialog
        of={release}
        // Whom it was opened for: it must never come to speak of the next one.
        words={(name) => ({
          title: 'Release the delivery partner?',
          body: `${name || 'The delivery partner'} is taken off this parcel (only before pickup) and dispatch offers it again. The release, reason and your name are recorded.`,
          confirmLabel: 'Release delivery partner',
          confirmVariant: 'danger',
        })}
        reason={note}
        reasonLabel={mustSayWhy ? 'Why (required)' : 'Note (optional)'}
      >
        <Select label="Reason" options={OPS_RELEASE_REASONS} {...form.choice('reason')} />
      </DecisionDialog>
    </Row>
  );
}
