import type { SellingDecision, SellingPermission } from '../../../api/merchants/merchantTools';
import { knownHealthId } from '../../../desk-kit/trade/healthCategories';
import { lowerCode } from '../../../desk-kit/words';

interface SellingAction {
  decision: SellingDecision;
  label: string;
  /** The same for health categories. */
  healthLabel: string;
}

const AGAINST: readonly SellingAction[] = [
  { decision: 'SUSPEND', label: 'Suspend', healthLabel: 'Stop selling health products' },
  { decision: 'REVOKE', label: 'Revoke', healthLabel: 'Revoke selling permission' },
];
const AGAIN: readonly SellingAction[] = [
  { decision: 'REINSTATE', label: 'Reinstate', healthLabel: 'Allow selling again' },
];

const ACTIONS = new Map([
  ['APPROVED', AGAINST],
  ['SUSPENDED', AGAIN],
  ['REVOKED', AGAIN],
]);

export const sellingActions = (status: string, health: boolean) =>
  (ACTIONS.get(status) ?? []).map(({ decision, label, healthLabel }) => ({
    decision,
    label: health ? healthLabel : label,
  }));

export const sellingTitle = ({ category, status, main }: SellingPermission): string =>
  `${category.name}: ${lowerCode(status)}${main ? ' (main category - commission)' : ''}`;

export const sellingLine = ({ listings, note, reason }: SellingPermission): string =>
  [`${listings} listings in this category`, note && `merchant: ${note}`, reason]
    .filter(Boolean)
    .join(' - ');

/** Vehicles and property have permissions of their own. */
const ELSEWHERE = ['MOTORS', 'PROPERTY'];

export const shownPermissions = (selling: readonly SellingPermission[], healthOnly: boolean) =>
  selling.filter(
    ({ category: { id, vertical }, status }) =>
      status !== 'NOT_REQUESTED' &&
      !ELSEWHERE.includes(vertical ?? '') &&
      (!healthOnly || knownHealthId(id)),
  );
