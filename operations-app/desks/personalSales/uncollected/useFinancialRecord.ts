import { amountText } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';

/** What is noted about the money of an uncollected parcel; nothing is posted by it. */
export const useFinancialRecord = () =>
  useForm({ kind: 'POLICY_NOTE', amount: '', party: '' }, { kinds: { amount: amountText } });
