/*
 * Shows selects and tabs in their different forms over one list of cities. The selects share one
 * chosen city and the tab bars one active tab, so a choice made in one of them shows in its
 * neighbours too.
 */
import { useState } from 'react';
import { Select, type SelectProps } from '../../src/components/Select';
import { Tabs } from '../../src/components/Tabs';
import { Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { Example } from '../Example';

const CITIES = [
  'Kampala',
  'Entebbe',
  'Jinja',
  'Mbarara',
  'Gulu',
  'Mbale',
  'Lira',
  'Masaka',
  'Arua',
];
const OPTIONS = CITIES.map((city) => ({ value: city, label: city }));
/**
 * The counts grow by seven with the position: 0 for Kampala, 7 for Entebbe, up to 56 for Arua.
 * This gives a zero, a single digit and two digits.
 */
const TABS = CITIES.map((city, index) => ({ key: city, label: city, count: index * 7 }));

/**
 * Spread after the shared props, so the empty options of the last entry replace OPTIONS. The label
 * serves as React key and has to differ between entries.
 */
const SELECTS: Partial<SelectProps<string>>[] = [
  { label: 'City' },
  { label: 'City with search', searchable: true, icon: 'location' },
  { label: 'Disabled', disabled: true },
  { label: 'Without options', options: [], emptyText: 'No city is open yet.' },
];

export function Choosers() {
  const [city, setCity] = useState('');
  // The two short bars hold only the first three cities. Choosing Gulu in the narrow bar therefore
  // leaves them with an active key that is none of their tabs.
  const [tab, setTab] = useState('Kampala');
  return (
    <Stack>
      <Grid minColumnWidth={280}>
        {SELECTS.map((props) => (
          <Select
            key={props.label}
            options={OPTIONS}
            value={city}
            onValueChange={setCity}
            {...props}
          />
        ))}
      </Grid>
      {(['underline', 'pill'] as const).map((variant) => (
        <Example key={variant} title={`Tabs, ${variant}`}>
          <Tabs variant={variant} tabs={TABS.slice(0, 3)} active={tab} onChange={setTab} />
        </Example>
      ))}
      <Example title="Many tabs in a narrow place" width={320}>
        <Tabs tabs={TABS} active={tab} onChange={setTab} accessibilityLabel="Cities" />
      </Example>
    </Stack>
  );
}
