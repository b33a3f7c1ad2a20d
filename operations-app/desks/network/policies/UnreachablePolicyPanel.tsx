import { useQuery } from '@tanstack/react-query';
import { setUnreachablePolicy } from '../../../api/network/deliveryPolicies';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { unreachablePolicy } from '../queries';
import { PolicyVersionCard } from './PolicyVersionCard';

const FIELDS = {
  waitMinutes: 'Wait (minutes, 1-60)',
  minCallAttempts: 'Minimum call attempts (0-10)',
};

/** How long a delivery partner waits for a customer who can't be reached. */
export function UnreachablePolicyPanel() {
  const read = useQuery(unreachablePolicy);
  const current = currentAnswer(read)?.current;
  return (
    <PolicyVersionCard
      title="Unreachable customer (delivery partner wait)"
      read={read}
      current={
        current && `wait ${current.waitMinutes} min, at least ${current.minCallAttempts} calls`
      }
      isDefault={!current?.policyId}
      fields={FIELDS}
      save={({ waitMinutes, minCallAttempts }, still) =>
        setUnreachablePolicy(waitMinutes, minCallAttempts, still)
      }
      restsOn={asSeen(unreachablePolicy, (answer) => answer.current)}
      refresh="unreachable-customer-policy"
    />
  );
}
