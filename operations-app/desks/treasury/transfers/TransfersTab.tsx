import { InlineAlert, SearchField, Tabs, Toolbar } from '@vemora/ui';
import { View } from 'react-native';
import type {
  TreasuryCountry,
  TreasuryOverview,
  TreasuryRole,
} from '../../../api/treasury/treasury';
import type { TreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lastEight } from '../../../desk-kit/words';
import { listTab, treasuryTransfers } from '../queries';
import { NewTransfer } from './NewTransfer';
import { TransferCard } from './TransferCard';

const LISTS = [
  { key: 'open', label: 'Open' },
  { key: 'all', label: 'All' },
] as const;

interface Props {
  country: TreasuryCountry;
  role: TreasuryRole;
  overview: TreasuryOverview;
}

const matches = (search: string, transfer: TreasuryTransfer) =>
  matchesResolutionSearch(
    search,
    transfer.transfer_id,
    transfer.destination,
    transfer.beneficiary?.bank_name,
    transfer.beneficiary?.account_holder_name,
    transfer.external_reference,
  );

/** The corporate transfers of a country. Its CEO also prepares new ones here. */
export function TransfersTab({ country, role, overview }: Props) {
  const { params, filter, search } = useQueue(usePlace('Treasury'), { least: 1 });
  const tab = listTab(params.list);
  const list = useRead(treasuryTransfers(country.country_id, tab));
  return (
    <>
      {role === 'COUNTRY_CEO' ? (
        <NewTransfer country={country} overview={overview} />
      ) : (
        <InlineAlert>
          Only the Country CEO drafts, authorizes, cancels, triggers or corrects a corporate
          transfer. Finance records executions, failures, fees and evidence of transfers the CEO
          authorized.
        </InlineAlert>
      )}
      <Toolbar>
        <View style={{ flexBasis: 160 }}>
          <Tabs
            variant="pill"
            accessibilityLabel="Transfers"
            tabs={LISTS}
            active={tab}
            onChange={(next) => filter({ list: next })}
          />
        </View>
        <SearchField
          label="Find transfer in this list"
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
        />
      </Toolbar>
      <DeskRead of={list} compact errorTitle="Couldn't load transfers">
        {({ transfers, legacy_sweeps }) => (
          <RecordList
            plain
            of={[...transfers, ...legacy_sweeps].filter((one) => matches(search.text, one))}
            rowKey="transfer_id"
            nameOf={({ transfer_id }) => `Transfer ${lastEight(transfer_id)}`}
            empty={{ icon: 'wallet', title: 'No transfers here.' }}
          >
            {(transfer) => (
              <TransferCard transfer={transfer} readAt={list.dataUpdatedAt} overview={overview} />
            )}
          </RecordList>
        )}
      </DeskRead>
    </>
  );
}
