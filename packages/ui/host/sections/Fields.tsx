/*
 * Shows the text fields side by side in their states, with a search field above and a number field
 * at the end. Only the search field is tied to state here.
 */
import { useState } from 'react';
import { NumberInput } from '../../src/components/NumberInput';
import { SearchField } from '../../src/components/SearchField';
import { TextInput, type TextInputProps } from '../../src/components/TextInput';
import { Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';

/**
 * Filled samples use defaultValue rather than value, so they can be typed in without state on this
 * page. The label is the React key as well, which is why both entries with a wrong number are
 * labelled differently.
 */
const STATES: TextInputProps[] = [
  { label: 'Empty', placeholder: 'Name of the shop' },
  { label: 'Filled', defaultValue: 'Kampala Fresh Market', helperText: 'As customers see it.' },
  { label: 'Wrong', defaultValue: '07', error: 'Enter a whole phone number.' },
  { label: 'Locked', defaultValue: 'Grace Namuli', editable: false },
  { label: 'With an icon', icon: 'phone', placeholder: '0701 234 567' },
  { label: 'Wrong, with an icon', icon: 'phone', error: 'Enter a whole phone number.' },
  { label: 'Several lines', multiline: true, placeholder: 'What happened?' },
];

export function Fields() {
  // Starts with a text, so the field is seen filled from the beginning.
  const [search, setSearch] = useState('Ntinda');
  return (
    <Stack>
      <SearchField label="Search parcels" value={search} onChangeText={setSearch} />
      <Grid minColumnWidth={280}>
        {STATES.map((props) => (
          <TextInput key={props.label} {...props} />
        ))}
        <NumberInput label="Amount" placeholder="0" />
      </Grid>
    </Stack>
  );
}
