import { Stack } from '@vemora/ui';
import { FlagListing } from './FlagListing';
import { MerchantCompliance } from './MerchantCompliance';
import { PolicyImpact } from './PolicyImpact';
import { RevokeDigitalItem } from './RevokeDigitalItem';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0161 = [{ key: 'compliance', label: 'Compliance' }] as const;

/** Draws nothing for the tabs of other modules. */
export const Trust0161Tab = ({ tab }: { tab: string }) =>
  tab === 'compliance' ? (
    <Stack>
      <FlagListing />
      <MerchantCompliance />
      <PolicyImpact />
      <RevokeDigitalItem />
    </Stack>
  ) : null;
