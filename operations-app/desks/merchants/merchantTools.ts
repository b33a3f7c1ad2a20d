import type { IconName } from '@vemora/ui';
import type { ComponentType } from 'react';
import { MerchantReopenRequests } from '../orders/shared/MerchantReopenRequests';
import { AssetApprovals } from './permissions/AssetApprovals';
import { CategoryApprovals } from './permissions/CategoryApprovals';
import { Appeals } from './tools/Appeals';
import { Classification } from './tools/Classification';
import { Closures } from './tools/Closures';
import { Ownership } from './tools/Ownership';
import { PayoutVerification } from './tools/PayoutVerification';
import { Reasons } from './tools/Reasons';
import { Settings } from './tools/Settings';

interface MerchantTool {
  key: string;
  label: string;
  icon: IconName;
  Panel: ComponentType<{ merchantId: string }>;
  /** It works on the merchant that the screen was opened for. */
  ofMerchant?: true;
}

/** In the order of the menu. */
export const MERCHANT_TOOLS: readonly MerchantTool[] = [
  { key: 'classification', label: 'Set selling category', icon: 'tag', Panel: Classification },
  {
    key: 'assets',
    label: 'Motors and Property permissions',
    icon: 'truck',
    Panel: AssetApprovals,
    ofMerchant: true,
  },
  {
    key: 'categories',
    label: 'Selling permissions',
    icon: 'store',
    Panel: CategoryApprovals,
    ofMerchant: true,
  },
  { key: 'ownership', label: 'Change owner', icon: 'user-cog', Panel: Ownership },
  { key: 'payout', label: 'Payout account holds', icon: 'wallet', Panel: PayoutVerification },
  { key: 'closures', label: 'Close accounts', icon: 'door-open', Panel: Closures },
  { key: 'reopen', label: 'Reopen accounts', icon: 'refresh', Panel: MerchantReopenRequests },
  { key: 'appeals', label: 'Application appeals', icon: 'inbox', Panel: Appeals },
  { key: 'reasons', label: 'Rejection reasons', icon: 'list', Panel: Reasons },
  { key: 'settings', label: 'Programme settings', icon: 'settings', Panel: Settings },
];

export const MENU = 'menu';

/** The tool that an address opens. With a merchant and nothing else said, it is what they may sell. */
export const openTool = (asked: string | undefined, merchantId: string) =>
  MERCHANT_TOOLS.find(({ key }) => key === (asked ?? (merchantId ? 'categories' : MENU)));
