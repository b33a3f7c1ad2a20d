import { Button, Card, Stack, TextInput, type TextInputProps, ThemedText } from '@vemora/ui';

/** An entry of two texts, each with what its field needs. */
export interface Pair {
  key: string;
  a: TextInputProps;
  b: TextInputProps;
  remove: () => void;
}

interface Props {
  title: string;
  aLabel: string;
  bLabel: string;
  value: readonly Pair[];
  onAdd: () => void;
  /** How many there may be. */
  max: number;
  editable: boolean;
}

/** One of the page's lists. */
export function Pairs({ title, aLabel, bLabel, value, onAdd, max, editable }: Props) {
  const name = aLabel.toLowerCase();
  return (
    <Stack gap={3}>
      <ThemedText variant="subheading">{title}</ThemedText>
      {value.map(({ key, a, b, remove }, place) => (
        <Card key={key} elevation="flat" padding="sm">
          <Stack gap={3}>
            <TextInput label={`${aLabel} ${place + 1}`} {...a} />
            <TextInput label={bLabel} multiline {...b} />
            <Button
              variant="danger"
              size="sm"
              icon="trash"
              accessibilityLabel={`Remove ${name} ${place + 1}`}
              disabled={!editable}
              onPress={remove}
              style={{ alignSelf: 'flex-start' }}
            >
              Remove
            </Button>
          </Stack>
        </Card>
      ))}
      {value.length < max && (
        <Button
          variant="secondary"
          size="sm"
          icon="plus"
          disabled={!editable}
          onPress={onAdd}
          style={{ alignSelf: 'flex-start' }}
        >
          Add {name}
        </Button>
      )}
    </Stack>
  );
}
