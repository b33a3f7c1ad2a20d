import { Grid } from '@vemora/ui';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { treasuryBalances } from '../queries';
import { CollectionAccounts } from './CollectionAccounts';
import { EligibleLines } from './EligibleLines';
import { PositionCard } from './PositionCard';

/** How much of the platform's own money may leave now, and why no more. */
export function PositionTab({ country }: { country: TreasuryCountry }) {
  const balances = useRead(treasuryBalances(country.country_id));
  return (
    <DeskRead of={balances} compact errorTitle="Couldn't load the treasury position">
      {(read) => (
        <>
          <CollectionAccounts of={read} currency={country.currency} />
          <Grid minColumnWidth={420} maxColumns={2}>
            <PositionCard title="Manual bank transfer" p={read.position.manual} />
            <PositionCard title="Automated Paytota bank payout" p={read.position.automated} />
          </Grid>
          <Unfold words={{ show: 'Show eligible order lines', hide: 'Hide eligible order lines' }}>
            <EligibleLines country={country} />
          </Unfold>
        </>
      )}
    </DeskRead>
  );
}
