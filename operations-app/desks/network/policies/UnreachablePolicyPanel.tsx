import { useQuery } from '@tanstack/react-query';
import { setUnreachablePolicy } from '../../../api/network/deliveryPolicies';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { unreachablePolicy } from '../queries';
import { PolicyVersionCard } from './PolicyVersionCard';

const FIELDS = {
  waitMinutes: 'Wait (minutes, 1-60)',
  minCallAttempts: 'Minimum call attempts (0-10)',
};

/** How long a delivery partner waits for a customer who can't be reached. */
export function UnreachablePolicyPanel() {
  const current = currentAnswer(useQuery(unreachablePolicy))?.current;
  return (
    <PolicyVersionCard
      title="Unreachable customer (delivery partner wait)"
      current={
        current && `wait ${current.waitMinutes} min, at least ${current.minCallAttempts} calls`
      }
      isDefault={!current?.policyId}
      fields={FIELDS}
      save={({ waitMinutes, minCallAttempts }) =>
        setUnreachablePolicy(waitMinutes, minCallAttempts)
      }
      refresh="unreachable-customer-policy"
    />
  );
}
