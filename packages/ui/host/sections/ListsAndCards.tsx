/*
 * Shows the parts that pages of records are built from: page header, rows, figures, facts and
 * cards. Each sample list is drawn by spreading its entries into the part or handing the list over
 * whole, so a new case needs only a new entry.
 */
import { Badge } from '../../src/components/Badge';
import { Button } from '../../src/components/Button';
import { Card } from '../../src/components/Card';
import { KeyValueList } from '../../src/components/KeyValueList';
import { ListGroup } from '../../src/components/ListGroup';
import { ListRow, type ListRowProps } from '../../src/components/ListRow';
import { PageHeader } from '../../src/components/PageHeader';
import { StatCard, type StatCardProps } from '../../src/components/StatCard';
import { ThemedText } from '../../src/components/Text';
import { Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { LONG_TEXT, nothing } from '../samples';

/**
 * The first row has no onPress and so is for reading only; the others have one, the disabled row
 * too. The title turned into a string is the React key, so titles should be plain and distinct
 * text: two elements would both become "[object Object]".
 */
const ROWS: ListRowProps[] = [
  { title: 'To read only', subtitle: 'It leads nowhere', icon: 'info' },
  { title: 'To press', subtitle: LONG_TEXT, icon: 'package', onPress: nothing },
  { title: 'Current', onPress: nothing, selected: true, meta: 'UGX 45,000' },
  { title: 'Disabled', onPress: nothing, disabled: true, icon: 'wallet' },
  {
    title: 'Urgent',
    onPress: nothing,
    icon: 'warning',
    iconTone: 'alert',
    meta: <Badge tone="alert">Late</Badge>,
  },
];

/**
 * Values come as numbers or as finished text; the turnover is already written with its currency.
 * The last figure has no value at all, to show how the card looks before one is known.
 */
const FIGURES: StatCardProps[] = [
  { label: 'Orders today', value: 128, icon: 'package', caption: '12 more than yesterday' },
  { label: 'Late', value: 7, icon: 'clock', tone: 'alert', aside: <Badge tone="alert">!</Badge> },
  { label: 'Turnover', value: 'UGX 12,450,000' },
  { label: 'Not known yet' },
];

/**
 * Phone is left without a value on purpose, as a fact that is missing. State shows that a value
 * may be an element, and the long note asks for the wide form.
 */
const FACTS = [
  { label: 'Customer', value: 'Grace Namuli' },
  { label: 'Phone' },
  { label: 'State', value: <Badge tone="success">Delivered</Badge> },
  { label: 'Note', value: LONG_TEXT, wide: true },
];

/**
 * The const assertion keeps the literal names; as plain strings they would not fit a prop that
 * takes only certain names.
 */
const ELEVATIONS = ['flat', 'resting', 'raised'] as const;

export const ListsAndCards = () => (
  <Stack>
    <PageHeader title="A page" subtitle="What it is for" actions={<Button>New order</Button>} />
    <ListGroup title="A group of rows">
      {ROWS.map((row) => (
        <ListRow key={String(row.title)} {...row} />
      ))}
    </ListGroup>
    <Grid>
      {FIGURES.map((figure) => (
        <StatCard key={figure.label} {...figure} />
      ))}
    </Grid>
    <Card>
      <KeyValueList items={FACTS} />
    </Card>
    <Grid>
      {ELEVATIONS.map((elevation) => (
        <Card key={elevation} elevation={elevation}>
          <ThemedText>A card, {elevation}</ThemedText>
        </Card>
      ))}
    </Grid>
  </Stack>
);
