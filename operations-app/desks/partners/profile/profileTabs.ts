import type { TabItem } from '@vemora/ui';
import type { PartnerProfile } from '../../../api/partners/partners';

const ROUTES: TabItem = { key: 'routes', label: 'Routes' };
const ACCOUNT: TabItem = { key: 'account', label: 'Account' };

/** The work stands on the first of them. Merchants have none. */
export function profileTabs(profile: PartnerProfile): readonly TabItem[] {
  switch (profile.kind) {
    case 'rider':
      return [
        { key: 'work', label: 'Deliveries' },
        { ...ROUTES, label: 'Vehicle & routes' },
        ACCOUNT,
      ];
    case 'node':
      return [
        { key: 'parcels', label: 'Parcels' },
        // Customers collect at the others, through which nothing travels on.
        ...(profile.node_type === 'PUDO' ? [ROUTES] : []),
        ACCOUNT,
      ];
    default:
      return [];
  }
}
