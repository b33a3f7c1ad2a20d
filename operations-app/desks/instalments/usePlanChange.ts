import {
  controlInstalment,
  type InstalmentAction,
  type InstalmentAgreement,
} from '../../api/instalments/instalments';
import { useConfirmedWrite } from '../../desk-kit/decide/useConfirmedWrite';
import { useForm } from '../../desk-kit/form/useForm';
import { refusalOr } from '../../desk-kit/outcome/failureWords';
import { useRecordOnce } from '../../desk-kit/write/useRecordOnce';
import { extendedDeadline } from './planRules';

interface Change {
  action: InstalmentAction;
  /** As the worker saw it: its version goes out. */
  purchase: InstalmentAgreement;
}

/** Pauses, resumes or extends a payment plan. @param readAgain Follows every attempt. */
export function usePlanChange(readAgain: () => void) {
  const form = useForm({ reason: '', days: '7' }, { once: true, isGivenBack: false });
  const { reason, days } = form.values;
  const recordOnce = useRecordOnce(undefined);
  const write = useConfirmedWrite({
    form,
    send: async ({ action, purchase }: Change) => {
      const change = (deadlineAt?: number) =>
        controlInstalment(purchase.id, action, {
          expectedVersion: purchase.version,
          reason,
          deadlineAt,
        });
      try {
        if (action !== 'extend') return await change();
        // Each one counts from the last deadline, so that a second one would be given more time still.
        return await recordOnce(
          [purchase.id, days, reason],
          () => [],
          () => change(extendedDeadline(purchase, days)),
        );
      } finally {
        readAgain();
      }
    },
    done: 'Change confirmed.',
    failed: refusalOr('Change not confirmed. Refresh before trying again.'),
  });
  return {
    form,
    write,
    open: (change: Change) => {
      form.reset();
      write.clear();
      write.open(change);
    },
  };
}
