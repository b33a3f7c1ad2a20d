import { usePrefetchQuery, useQuery } from '@tanstack/react-query';
import { useModulePanel } from '../../../desk-kit/workspaceAccess';
import { orderChats } from '../queries';
import { orderWorkspace } from './orderWorkspaceRead';

/**
 * Asks for an order and its chats at once, not for one after the other. Who draws the order's panel only after an
 * answer of their own calls it too.
 */
export function useOrderAhead(orderId: string): void {
  const mayChat = useModulePanel('CHAT');
  usePrefetchQuery(orderWorkspace(orderId));
  // Who draws them reads them again; nobody does where the order itself is refused.
  useQuery({ ...orderChats(orderId), enabled: mayChat, refetchInterval: false });
}
