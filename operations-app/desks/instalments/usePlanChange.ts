import {
  controlInstalment,
  type InstalmentAction,
  type InstalmentAgreement,
} from '../../api/instalments/instalments';
import { useConfirmedWrite } from '../../desk-kit/decide/useConfirmedWrite';
import { useForm } from '../../desk-kit/form/useForm';
import { refusalOr } from '../../desk-kit/outcome/failureWords';
import { extendedDeadline } from './planRules';

interface Change {
  action: InstalmentAction;
  /** As the worker saw it: its version goes out. */
  purchase: InstalmentAgreement;
}

/** Pauses, resumes or extends a payment plan. @param readAgain Follows every attempt. */
export function usePlanChange(readAgain: () => void) {
  const form = useForm({ reason: '', days: '7' }, { once: true });
  const { reason, days } = form.values;
  const write = useConfirmedWrite({
    form,
    of: ({ purchase: { id } }) => ({ id, name: `Purchase ${id}` }),
    send: ({ action, purchase }: Change) =>
      controlInstalment(purchase.id, action, {
        expectedVersion: purchase.version,
        reason,
        deadlineAt: action === 'extend' ? extendedDeadline(purchase, days) : undefined,
      }).finally(readAgain),
    done: 'Change confirmed.',
    failed: refusalOr('Change not confirmed. Refresh before trying again.'),
  });
  return {
    form,
    write,
    open: (change: Change) => {
      form.reset();
      write.open(change);
    },
  };
}
