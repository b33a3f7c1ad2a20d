import { useState } from 'react';
import { Button } from '../components/Button';
import { Select } from '../components/Select';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';

export interface NamedAreaPickerProps {
  /** The places to choose from; empty while they load, or when they could not be loaded. */
  units: readonly { name: string }[];
  value: string;
  onChange: (place: string) => void;
  disabled?: boolean;
  label?: string;
  loading?: boolean;
  /** Loads the places again. */
  onRetry?: () => void;
}

/** The names from A to Z, after a typed one that isn't among them. */
function choices(units: NamedAreaPickerProps['units'], value: string) {
  const names = [...new Set(units.map(({ name }) => name))].sort((a, b) => a.localeCompare(b));
  const typed = value.trim() !== '' && !names.includes(value) ? [value] : [];
  return [...typed, ...names].map((name) => ({ value: name, label: name }));
}

/** A district or city by its name, which can also be typed. */
export function NamedAreaPicker({
  units,
  value,
  onChange,
  disabled = false,
  label = 'District or city',
  loading = false,
  onRetry,
}: NamedAreaPickerProps) {
  const [typing, setTyping] = useState(false);
  const hasList = units.length > 0;
  return (
    <Stack gap={2}>
      {hasList && !typing ? (
        <Select
          label={label}
          icon="location"
          placeholder="Choose a place"
          searchable
          options={choices(units, value)}
          value={value}
          onValueChange={onChange}
          disabled={disabled}
        />
      ) : (
        <TextInput
          label={label}
          value={value}
          onChangeText={onChange}
          maxLength={80}
          editable={!disabled}
        />
      )}
      {hasList && (
        <Button
          size="sm"
          variant="secondary"
          disabled={disabled}
          onPress={() => setTyping((current) => !current)}
        >
          {typing ? 'Choose from list' : 'My place is not listed'}
        </Button>
      )}
      {!hasList && loading && (
        <ThemedText variant="bodySmall" tone="muted">
          Loading places… You can type the name.
        </ThemedText>
      )}
      {!hasList && !loading && onRetry && (
        <Button size="sm" variant="secondary" disabled={disabled} onPress={onRetry}>
          Load places again
        </Button>
      )}
    </Stack>
  );
}
