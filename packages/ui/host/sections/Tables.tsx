/*
 * Shows the same parcel table three times: with its default switch to cards, with that switch
 * turned off, and without rows. Columns and row key are shared, so the examples differ just in
 * their rows and options.
 */
import { Badge } from '../../src/components/Badge';
import { Table, type TableColumn } from '../../src/components/Table';
import { formatUgx } from '../../src/format/format';
import { Stack } from '../../src/layout/Arrange';
import { Example } from '../Example';
import { PARCELS, type Parcel } from '../samples';

const TONES = { Delivered: 'success', 'On its way': 'info', Late: 'alert' } as const;

const COLUMNS: TableColumn<Parcel>[] = [
  { key: 'id', header: 'Parcel', primary: true, render: ({ id }) => id, sortValue: ({ id }) => id },
  { key: 'customer', header: 'Customer', grow: 2, render: ({ customer }) => customer },
  { key: 'place', header: 'Place', render: ({ place }) => place },
  {
    key: 'state',
    header: 'State',
    // The state is used as a key of TONES, so a parcel state missing there is a type error.
    render: ({ state }) => <Badge tone={TONES[state]}>{state}</Badge>,
  },
  {
    key: 'amount',
    header: 'Amount',
    align: 'right',
    render: ({ amount }) => formatUgx(String(amount)),
    // Sorts by the number and not by the shown text: 9000 comes before 10000, whereas as texts
    // '10000' would come first.
    sortValue: ({ amount }) => amount,
  },
];

const SHARED = { columns: COLUMNS, rowKey: ({ id }: Parcel) => id };

export const Tables = () => (
  <Stack>
    <Example title="A table, or cards in a narrow window">
      <Table {...SHARED} rows={PARCELS} />
    </Example>
    <Example title="Always a table">
      <Table {...SHARED} rows={PARCELS} cardBelow={0} />
    </Example>
    <Example title="Empty">
      <Table {...SHARED} rows={[]} emptyMessage="No parcels today." />
    </Example>
  </Stack>
);
