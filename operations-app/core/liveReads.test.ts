import {
  requiresLiveAdministrationRead,
  requiresLiveCommunicationRead,
  requiresLiveFinancialRead,
  requiresLiveIntegrityRead,
  requiresLiveOperationalRead,
} from './liveReads';

const FAMILIES = {
  financial: requiresLiveFinancialRead,
  integrity: requiresLiveIntegrityRead,
  communication: requiresLiveCommunicationRead,
  administration: requiresLiveAdministrationRead,
  operational: requiresLiveOperationalRead,
};

test.each([
  ['/operations/finance', 'financial'],
  ['/operations/finance?day=2026-01-01', 'financial'],
  ['/operations/treasury/position', 'financial'],
  ['/operations/compensation/runs', 'financial administration'],
  ['/operations/risk-desk/cases?page=2', 'integrity'],
  ['/operations/support-queue/next/one', 'communication'],
  ['/operations/orders/o-1/chats', 'communication operational'],
  ['/operations/orders/o-1/chats/c-1/messages?before=3', 'communication operational'],
  ['/operations/orders/o-1/chatsettings', 'operational'],
  ['/operations/orders/o-1?next=/chats', 'operational'],
  ['/operations/orders/o-1/items/chats', 'operational'],
  ['/operations/finances', ''],
  ['/operations/Finance', ''],
  ['/operations/supporters/one', ''],
  ['/operations/categories', ''],
  ['/operations/', ''],
  ['/operations', ''],
  ['/merchants/operations/finance', ''],
  ['/finance', ''],
])('%s belongs to: %s', (path, families) => {
  const claimed = Object.entries(FAMILIES).filter(([, requiresLive]) => requiresLive(path));
  expect(claimed.map(([family]) => family).join(' ')).toBe(families);
});
