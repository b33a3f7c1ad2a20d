/*
 * Renders the step in which a bulk change is put together: how many listings it covers, which
 * action, and a value if the action takes one. The state lives in the `BulkChange` passed in, and
 * each control calls one of its functions, ending with `review`. With nothing selected, only the
 * count and perhaps the offer to select everything matching remain.
 */
import { Button } from '../../components/Button';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Row, Stack } from '../../layout/Arrange';
import type { BulkChangeAction } from '../collectionRecords';
import { typedValue } from './changeValue';
import type { BulkChange } from './useBulkChange';

/** As many as one change may cover. */
const MOST_MATCHING = 2000;

/**
 * Used only where the action brings no `valueLabel` of its own. A kind of value that isn't listed
 * here is labelled "Number".
 */
const VALUE_LABELS = new Map([
  ['percent', 'Change (%) e.g. -10 or 5'],
  ['price', 'New price (UGX)'],
]);

interface Props {
  of: BulkChange;
  /** The listings that fit what is being looked at. */
  total: number;
  offline: boolean;
}

/** Which listings are to change, and how. */
export function ChangeForm({ of: bulk, total, offline }: Props) {
  const { busy, selection, chosen, kind } = bulk;
  const { ids, isMatching } = selection;
  // A matching selection is counted by `total`, not by its ids. Selecting all is offered only
  // while it would add something and stays within the limit: with 3 ids chosen, a total of 2000
  // gets the button, 2001 doesn't.
  const count = isMatching ? total : ids.length;
  return (
    <Stack gap={3}>
      <Row wrap gap={2}>
        <ThemedText variant="subheading">
          {isMatching ? `All ${total} matching` : `${ids.length} selected`}
        </ThemedText>
        {!isMatching && total > ids.length && total <= MOST_MATCHING && (
          <Button
            size="sm"
            variant="secondary"
            disabled={busy}
            onPress={bulk.selectMatching}
            testID="collection-select-matching"
          >
            {`Select all ${total} matching`}
          </Button>
        )}
        {count > 0 && (
          <Button size="sm" variant="secondary" disabled={busy} onPress={bulk.clearSelection}>
            Clear selection
          </Button>
        )}
      </Row>
      {count > 0 && (
        <>
          <Select
            label="Change"
            options={[
              { value: '', label: 'Choose a change' },
              ...bulk.actions.map(({ action, label }) => ({ value: action, label })),
            ]}
            value={chosen.action}
            onValueChange={bulk.choose}
            testID="collection-action"
          />
          {kind?.value !== undefined && (
            <ValueField kind={kind} value={chosen.value} onChange={bulk.setValue} />
          )}
          <Button
            loading={busy}
            disabled={!bulk.isReady || offline}
            onPress={bulk.review}
            testID="collection-preview"
          >
            Preview change
          </Button>
        </>
      )}
    </Stack>
  );
}

interface ValueProps {
  kind: BulkChangeAction;
  value: string;
  onChange: (value: string) => void;
}

/**
 * Number input passes through `typedValue` before it is stored, so the field shows what that made
 * of the text. A choice is passed on as it is. Both forms share one test ID, as only one of them
 * is rendered.
 */
function ValueField({ kind, value, onChange }: ValueProps) {
  const testID = 'collection-action-value';
  if (kind.value === 'choice') {
    return (
      <Select
        label={kind.valueLabel ?? 'Value'}
        options={[{ value: '', label: 'Choose' }, ...(kind.choices ?? [])]}
        value={value}
        onValueChange={onChange}
        testID={testID}
      />
    );
  }
  return (
    <TextInput
      label={kind.valueLabel ?? VALUE_LABELS.get(kind.value ?? '') ?? 'Number'}
      value={value}
      onChangeText={(text) => onChange(typedValue(kind, text))}
      keyboardType="numbers-and-punctuation"
      testID={testID}
    />
  );
}
