import { useQuery } from '@tanstack/react-query';
import { useAuth } from '../../core/AuthProvider';
import { financeAccess } from './queries';

/** Whether the worker looks after the money of the whole platform; not while that can't be told. */
export function useFinanceReach() {
  const { session } = useAuth();
  const { data, isSuccess } = useQuery({
    ...financeAccess(session?.operatorId, session?.expiresAt),
    enabled: Boolean(session),
  });
  const me = session && isSuccess ? data : undefined;
  const holds = (module: 'FINANCE' | 'ORDERS') => me?.modules?.includes(module) ?? false;
  return {
    platform: me?.scope?.level === 'PLATFORM' && holds('FINANCE'),
    orders: holds('ORDERS'),
  };
}
