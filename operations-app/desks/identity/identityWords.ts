import { formatDateTime } from '@vemora/ui';
import type {
  IdentityCheck,
  IdentityCheckSummary,
  IdentityOwner,
} from '../../api/identity/identityReview';
import { vehicleLabel } from '../../desk-kit/trade/vehicles';
import { codeLabels, joined } from '../../desk-kit/words';

/** Whose identities can be checked, in the order in which they are offered. */
export const IDENTITY_OWNERS = [
  {
    value: 'rider',
    label: 'Delivery Partners',
    one: 'Delivery Partner',
    module: 'DELIVERY_PARTNERS',
    about: 'Check the photos. A Delivery Partner cannot go online until approved.',
  },
  {
    value: 'pudo',
    label: 'PUDO Partners',
    one: 'PUDO Partner',
    module: 'PUDO_PARTNERS',
    about: 'Check the photos. A PUDO cannot open until approved.',
  },
] as const;

export const ownerWord = (who: IdentityOwner): string =>
  IDENTITY_OWNERS[who === 'rider' ? 0 : 1].one;

export const isWaiting = ({ status }: { status: string }): boolean =>
  status === 'PENDING' || status === 'UNDER_REVIEW';

export const identityStatus = codeLabels(
  {
    PENDING: 'Pending',
    UNDER_REVIEW: 'Under review',
    APPROVED: 'Approved',
    REJECTED: 'Rejected',
    MORE_INFORMATION_REQUIRED: 'More information required',
  },
  String,
);

export const identityEvent = codeLabels(
  {
    SUBMITTED: 'Sent for review',
    REVIEW_STARTED: 'Review started',
    DOCUMENTS_VIEWED: 'Photos opened',
    APPROVED: 'Approved',
    REJECTED: 'Rejected',
    MORE_INFORMATION_REQUESTED: 'More information requested',
    FILES_DELETED: 'Photos deleted (retention)',
  },
  String,
);

/** What a row of the queue is called, shown as and found by. */
export const rowLabel = ({ rider, partner }: IdentityCheckSummary): string =>
  rider
    ? joined(rider.name, vehicleLabel(rider.vehicle_type), rider.ward?.name)
    : partner?.name || ownerWord('pudo');

/** The person with their vehicle or collection points, and what they sent. */
export function aboutCheck(check: IdentityCheck): string {
  const { rider, partner, documentTypeLabel, submittedAt } = check;
  const points = partner?.pudos?.map(({ name, address }) => `${name} (${address})`).join('; ');
  return joined(
    rider
      ? [rider.vehicleType, rider.plateNumber].filter(Boolean).join(' ')
      : points || ownerWord('pudo'),
    rider?.ward,
    documentTypeLabel || 'Document',
    submittedAt && `sent ${formatDateTime(submittedAt)}`,
  );
}
