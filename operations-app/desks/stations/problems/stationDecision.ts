import type {
  AffectedParcel,
  StationParcels,
  StationStatusChange,
} from '../../../api/stations/stations';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { canRedirect } from '../../../desk-kit/trade/collectionPoints';
import { lowerCode } from '../../../desk-kit/words';

export const STATUS_CHOICES = [
  { value: 'SUSPENDED', label: 'Suspend (no new parcels)' },
  { value: 'REMOVED', label: 'Remove from the network' },
  { value: 'ACTIVE', label: 'Reinstate' },
] as const;

/** A decision as the worker reviewed it. */
export type StationDecision = { name: string; reason: string } & (
  | { kind: 'status'; expectedStatus: string; status: StationStatusChange['status'] }
  | { kind: 'redirect'; legId: string; order: string; targetId: string; targetName: string }
);

export const redirectable = ({ status, parcels }: StationParcels): AffectedParcel[] =>
  parcels.filter((parcel) => canRedirect(status, parcel.leg_status, parcel.where));

/** What a decision rests on: the status that it changes, or that its parcel may still go elsewhere. */
export const restsOn = (station: StationParcels, decision: StationDecision): string | undefined =>
  decision.kind === 'status'
    ? station.status
    : redirectable(station).find(({ leg_id }) => leg_id === decision.legId)?.leg_id;

export function decisionWords(decision: StationDecision): DecisionWords {
  const { name, reason } = decision;
  const confirmLabel = 'Confirm decision';
  if (decision.kind === 'redirect') {
    const { order, targetName } = decision;
    return {
      title: `Redirect order ${order}?`,
      body: `From ${name} to ${targetName}. Custody does not move without a PIN.\nReason: ${reason}`,
      confirmLabel,
    };
  }
  const { expectedStatus, status } = decision;
  return {
    title: `${lowerCode(status)} — ${name}?`,
    body: `Current: ${expectedStatus}. New: ${status}. Existing parcels and financial records are preserved.\nReason: ${reason}`,
    confirmLabel,
    confirmVariant: status === 'ACTIVE' ? 'primary' : 'danger',
  };
}
