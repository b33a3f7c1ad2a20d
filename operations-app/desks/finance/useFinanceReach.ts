import { useAuth } from '../../core/AuthProvider';
import { useRead } from '../../desk-kit/read/useRead';
import { financeAccess } from './queries';

/**
 * How far the worker's work in Finance goes. What was known last holds while it can't be read again: the
 * service judges each request by itself, and nobody loses a desk in the middle of their work.
 */
export function useFinanceReach() {
  const { session } = useAuth();
  const access = useRead({
    ...financeAccess(session?.operatorId, session?.expiresAt),
    enabled: Boolean(session),
  });
  const me = access.data;
  const holds = (module: 'FINANCE' | 'ORDERS') => me?.modules?.includes(module) ?? false;
  return {
    /** The read behind it, for those who must know whether it is known at all. */
    access,
    platform: me?.scope?.level === 'PLATFORM' && holds('FINANCE'),
    orders: holds('ORDERS'),
  };
}
