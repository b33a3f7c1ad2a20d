import { useIsFocused } from '@react-navigation/native';
import { useAuth } from '../../../core/AuthProvider';
import { InstalmentsDesk } from '../InstalmentsDesk';

interface Props {
  /** Absent for workers who may not see orders. */
  openOrder?: (orderId: string) => void;
}

/**
 * The purchases that are paid bit by bit. Its host shows it only to finance workers of the whole platform.
 * Money records don't wait behind another screen or sign-in: the desk then begins afresh.
 */
export function InstalmentsPanel({ openOrder }: Props) {
  const { session } = useAuth();
  const focused = useIsFocused();
  if (!session || !focused) return null;
  return (
    <InstalmentsDesk key={`${session.operatorId}:${session.expiresAt}`} openOrder={openOrder} />
  );
}
