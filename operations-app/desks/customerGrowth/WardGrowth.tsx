import {
  Badge,
  Button,
  EmptyState,
  formatUgx,
  InlineAlert,
  Row,
  SearchField,
  ThemedText,
} from '@vemora/ui';
import type { CustomerGrowthWard } from '../../api/customerGrowth/customerGrowth';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { joined, orDash } from '../../desk-kit/words';
import { matchingWards, type WardFilter } from './wardFilter';

interface Props {
  wards: readonly CustomerGrowthWard[];
  filter: WardFilter;
  onFilter: (filter: WardFilter) => void;
}

/** The wards that match, each with its own figures. */
export function WardGrowth({ wards, filter, onFilter }: Props) {
  const { search, attention, managersOf } = filter;
  const shown = matchingWards(wards, filter);
  return (
    <>
      {wards.length === 0 && (
        <EmptyState
          icon="layers"
          title="No wards attached yet"
          description="Your City Manager attaches the wards you are in charge of (Workers → your record → Areas)."
        />
      )}
      <Row wrap gap={2}>
        <SearchField
          label="Find ward"
          value={search}
          onChangeText={(text) => onFilter({ attention, search: text })}
          style={{ flexGrow: 1, flexBasis: 220, maxWidth: 420 }}
        />
        <Button
          variant="secondary"
          size="sm"
          onPress={() => onFilter({ search, attention: !attention })}
        >
          {attention ? 'Show all wards' : 'Show wards needing attention'}
        </Button>
      </Row>
      {attention && (
        <InlineAlert>
          Below the average of your wards or no Ward Manager. This is not a performance target.
        </InlineAlert>
      )}
      {wards.length > 0 && shown.length === 0 && (
        <EmptyState icon="search" title="No matching wards" />
      )}
      <RecordList of={shown} rowKey="wardId">
        {(ward) => {
          const isOpen = managersOf === ward.wardId;
          return (
            <ListEntry>
              <WardRow
                of={ward}
                isOpen={isOpen}
                onToggle={() =>
                  onFilter({ search, attention, managersOf: isOpen ? undefined : ward.wardId })
                }
              />
            </ListEntry>
          );
        }}
      </RecordList>
    </>
  );
}

const figuresLine = (ward: CustomerGrowthWard): string =>
  joined(
    `Customers ${orDash(ward.customers)}`,
    `new ${orDash(ward.newCustomers)}`,
    `ordered ${orDash(ward.orderingCustomers)}`,
    `orders ${orDash(ward.orders)}`,
    `spending ${formatUgx(ward.spending)}`,
  );

const managerLine = (manager: CustomerGrowthWard['wardManagers'][number]): string =>
  `Ward Manager ${manager.name}: ${orDash(manager.customersInvitedInPeriod)} customers invited in this period, ${orDash(manager.customersInvited)} in all`;

interface WardRowProps {
  of: CustomerGrowthWard;
  /** Its Ward Managers are listed. */
  isOpen: boolean;
  onToggle: () => void;
}

const WardRow = ({ of: ward, isOpen, onToggle }: WardRowProps) => (
  <RecordLine
    title={joined(ward.name, ward.cityName)}
    mark={
      <>
        {ward.belowAverageNewCustomers && <Badge tone="alert">Below average: new customers</Badge>}
        {ward.belowAverageOrderingCustomers && (
          <Badge tone="alert">Below average: customers ordering</Badge>
        )}
      </>
    }
    lines={[figuresLine(ward)]}
    actions={
      <Button
        variant="secondary"
        size="sm"
        accessibilityLabel={`${isOpen ? 'Hide' : 'See'} Ward Managers of ${ward.name}`}
        onPress={onToggle}
      >
        {isOpen ? 'Hide Ward Managers' : 'See Ward Managers'}
      </Button>
    }
  >
    {isOpen && ward.wardManagers.length === 0 && (
      <ThemedText variant="bodySmall">No Ward Manager in this ward.</ThemedText>
    )}
    {isOpen &&
      ward.wardManagers.map((manager) => (
        <ThemedText key={manager.operatorId} variant="bodySmall">
          {managerLine(manager)}
        </ThemedText>
      ))}
  </RecordLine>
);
