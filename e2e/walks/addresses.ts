import { readFileSync } from 'node:fs';

/** Something to open at the addresses that need an id. */
const IDS: Record<string, string> = {
  ':type': 'ORDER',
  ':id': 'order-00001001',
  ':conversationId': 'ORDER-order-00001001',
  ':orderId': 'order-00001001',
  ':flagId': 'flag-1',
  ':caseId': 'case-1',
};

/** The addresses of the route table, which can't be loaded without the screens themselves. */
export function addresses(): string[] {
  const table = readFileSync('operations-app/shell/navigation/routes.ts', 'utf8');
  // A screen without a path stands in the address bar by its name.
  const screens = [...table.matchAll(/^ {2}([A-Z]\w+): \w+\(\s*(?:'([^']*)'|undefined)/gm)];
  return screens.map(([, name = '', path = name]) => {
    const parts = path.split('/').filter((part) => !part.endsWith('?'));
    return `/${parts.map((part) => IDS[part] ?? part).join('/')}`;
  });
}
