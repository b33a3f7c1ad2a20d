import { Restrictions } from '../accounts/Restrictions';
import { VerificationRules } from '../accounts/VerificationRules';
import { Verifications } from '../accounts/Verifications';

const PANELS = {
  restrictions: Restrictions,
  verifications: Verifications,
  'customer-verification-policy': VerificationRules,
};

/** Decisions on the accounts of single customers, or the rules for all of them. */
export function CustomerAccountPanel({ mode }: { mode: keyof typeof PANELS }) {
  const Panel = PANELS[mode];
  return <Panel />;
}
