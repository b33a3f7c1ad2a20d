import {
  type CustomerSummary,
  decideVerification,
  escalateRestriction,
  liftRestriction,
  type NewRestriction,
  type Restriction,
  type RestrictionsPage,
  reinstateCustomer,
  requestVerification,
  restrictCustomer,
  setVerificationRule,
  type Verification,
  type VerificationsPage,
} from '../../../api/customers/customerAccounts';
import type { StillSo } from '../../../api/request';
import { customerLabel } from '../customerRules';

/** A write with the words that ask for its confirmation. */
export interface AccountAction<Page> {
  /** The record that it changes, by its key in the list; the customer where it has none yet. */
  of: { id: string; name: string };
  title: string;
  message: string;
  label: string;
  danger?: boolean;
  send: (still: StillSo) => Promise<unknown>;
  /** What it rests on: any change of it holds the confirmation. */
  restsOn: (page: Page) => unknown;
}

/** The same while its dialog is open. */
export interface PendingAccountAction<Page> extends AccountAction<Page> {
  /** The account that opened the dialog is still signed in. */
  session: () => boolean;
}

const sameRestriction =
  ({ restriction_id }: Restriction) =>
  ({ restrictions }: RestrictionsPage) =>
    restrictions.find((one) => one.restriction_id === restriction_id);

const sameVerification =
  ({ verification_id }: Verification) =>
  ({ verifications }: VerificationsPage) =>
    verifications.find((one) => one.verification_id === verification_id);

export const reinstate = ({
  id,
  display_name,
}: CustomerSummary): AccountAction<RestrictionsPage> => ({
  of: { id, name: display_name },
  title: 'Reopen this account?',
  message: `Reinstate ${display_name}. Any other restrictions remain in force.`,
  label: 'Reinstate account',
  send: (still) => reinstateCustomer(id, still),
  restsOn: ({ restrictions }) => restrictions,
});

export const restrict = (
  { id, display_name }: CustomerSummary,
  restriction: NewRestriction,
): AccountAction<RestrictionsPage> => ({
  of: { id, name: display_name },
  title: 'Restrict this account?',
  message: `${display_name}: ${customerLabel(restriction.reasonCode)}. This limits account activity. The customer does not see your private note.`,
  label: 'Restrict account',
  danger: true,
  send: (still) => restrictCustomer(id, restriction, still),
  restsOn: ({ restrictions }) => restrictions,
});

export const askForVerification = (
  { id, display_name }: CustomerSummary,
  type: string,
): AccountAction<VerificationsPage> => ({
  of: { id, name: display_name },
  title: 'Ask for verification?',
  message: `${display_name}: ${customerLabel(type)}. The customer will receive a request.`,
  label: 'Request verification',
  send: () => requestVerification(id, type),
  restsOn: ({ verifications }) => verifications,
});

export const lift = (restriction: Restriction, note: string): AccountAction<RestrictionsPage> => ({
  of: { id: restriction.restriction_id, name: restriction.customer.display_name },
  title: 'Lift this restriction?',
  message: `${restriction.customer.display_name}: ${customerLabel(restriction.reason_code)}. Other active restrictions remain.`,
  label: 'Lift restriction',
  send: (still) => liftRestriction(restriction.restriction_id, note, still),
  restsOn: sameRestriction(restriction),
});

export const suspend = (
  restriction: Restriction,
  note: string,
): AccountAction<RestrictionsPage> => ({
  of: { id: restriction.restriction_id, name: restriction.customer.display_name },
  title: 'Suspend this account?',
  message: `${restriction.customer.display_name} will lose access to restricted activities.`,
  label: 'Suspend account',
  danger: true,
  send: (still) => escalateRestriction(restriction.restriction_id, note, still),
  restsOn: sameRestriction(restriction),
});

export const markVerified = (verification: Verification): AccountAction<VerificationsPage> => ({
  of: { id: verification.verification_id, name: verification.customer.display_name },
  title: 'Mark this verification complete?',
  message: `${verification.customer.display_name}: ${customerLabel(verification.type)}. Confirm only after checking the evidence.`,
  label: 'Mark verified',
  send: () =>
    decideVerification(verification.verification_id, {
      decision: 'VERIFIED',
      expectedUpdatedAt: verification.updated_at ?? null,
    }),
  restsOn: sameVerification(verification),
});

export const markFailed = (
  verification: Verification,
  failureCategory: string,
): AccountAction<VerificationsPage> => ({
  of: { id: verification.verification_id, name: verification.customer.display_name },
  title: 'Mark verification failed?',
  message: `${verification.customer.display_name}: ${customerLabel(failureCategory)}.`,
  label: 'Mark failed',
  danger: true,
  send: () =>
    decideVerification(verification.verification_id, {
      decision: 'FAILED',
      failureCategory,
      expectedUpdatedAt: verification.updated_at ?? null,
    }),
  restsOn: sameVerification(verification),
});

export const revoke = (verification: Verification): AccountAction<VerificationsPage> => ({
  of: { id: verification.verification_id, name: verification.customer.display_name },
  title: 'Remove verification?',
  message: `${verification.customer.display_name}: ${customerLabel(verification.type)}.`,
  label: 'Revoke verification',
  danger: true,
  send: () =>
    decideVerification(verification.verification_id, {
      decision: 'REVOKED',
      expectedUpdatedAt: verification.updated_at ?? null,
    }),
  restsOn: sameVerification(verification),
});

export const ruleKey = (action: string, verificationType: string): string =>
  `${action} ${verificationType}`;

export const changeRule = (
  action: string,
  verificationType: string,
  enabled: boolean,
): AccountAction<VerificationsPage> => {
  const change = enabled
    ? `require ${customerLabel(verificationType)}`
    : 'remove the verification requirement';
  return {
    of: { id: ruleKey(action, verificationType), name: customerLabel(action) },
    title: 'Change verification rule?',
    message: `${customerLabel(action)}: ${change}. This affects all customers.`,
    label: enabled ? 'Require verification' : 'Switch off',
    danger: true,
    send: (still) => setVerificationRule(action, verificationType, enabled, still),
    restsOn: ({ policy }) => policy.filter((rule) => rule.action === action),
  };
};
