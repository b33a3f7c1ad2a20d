import type { OwnershipRequest } from '../../../api/merchants/merchantTools';
import { orDash } from '../../../desk-kit/words';

export const ownedBusiness = ({ merchant, company }: OwnershipRequest): string =>
  merchant?.business_name || company?.trading_name || '-';

export const ownershipTitle = (request: OwnershipRequest): string =>
  `${ownedBusiness(request)} · ${request.ageHours} h`;

/** Who owns it, who shall own it, and why. */
export function ownershipLine(request: OwnershipRequest): string {
  const { reason } = request;
  if (request.kind === 'LEGAL_OWNER') {
    const { current_legal_owner_name: current, proposed_legal_owner_name: proposed } = request;
    const note = request.evidence_note && `. Merchant's supporting note: ${request.evidence_note}`;
    return `Legal owner (not the account owner): from ${current || 'none on record'} to ${proposed}. Reason: ${reason}${note || ''}. Approval sends the payout account back to verification.`;
  }
  const [from, to] = [request.currentOwner, request.proposedOwner].map(
    (owner) => `${owner?.name || '-'} (${owner?.email || '-'})`,
  );
  return `Account owner: from ${orDash(from)} to ${orDash(to)}. Reason: ${reason}`;
}
