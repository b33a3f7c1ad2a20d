import { Button, Grid, InlineAlert, TextInput, type TextInputProps, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { PackagingEstimate } from '../../../api/shipping/restaurantPackaging';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import type { Write } from '../../../desk-kit/write/useWrite';
import {
  capacityPreview,
  draftOf,
  fields,
  type PackagingDraft,
  packagingDraftError,
  packedWords,
  valuesOf,
} from './packagingRules';

interface Props {
  /** The category and the kind of packed order. */
  about: string;
  start: PackagingEstimate;
  /** Whose City Manager approves; it outlives the draft. */
  city: Pick<TextInputProps, 'value' | 'onChangeText'>;
  /** Another estimate has come into force since the draft was opened. */
  stale: boolean;
  /** Nothing can be handed in for now. */
  held: boolean;
  save: Write<unknown, PackagingDraft>;
  onClose: () => void;
}

/** A new version of one estimate, for the City Manager to approve. */
export function PackagingDraftForm({ about, start, city, stale, held, save, onClose }: Props) {
  const draft = useForm(draftOf(start), { of: { id: about, name: about } });
  const { run } = save.with({ form: draft });
  const error = packagingDraftError(draft.values);
  return (
    <SendForm
      // What it came to is said below, where it outlives the draft.
      of={{ busy: save.busy, form: draft }}
      label="Submit packaging version"
      ready={!error && !stale && !held}
      onSend={async () => {
        if (await run(draft.values)) onClose();
      }}
      beside={
        <Button
          variant="secondary"
          disabled={save.busy}
          onPress={() => {
            save.clear();
            onClose();
          }}
        >
          Cancel edit
        </Button>
      }
    >
      <ThemedText variant="subheading">{`Proposed version for ${about}`}</ThemedText>
      <Grid minColumnWidth={130} maxColumns={5} gap={2} style={styles.fields}>
        {fields.map(({ name, label, keyboard }, place) => (
          <TextInput
            key={name}
            label={label}
            keyboardType={keyboard}
            autoFocus={place === 0}
            {...draft.field(name)}
          />
        ))}
      </Grid>
      <ThemedText variant="bodySmall" tone="muted">
        Uncertainty increases the capacity-check weight by this percentage, and each dimension by
        half this percentage. It does not change the billable measurement.
      </ThemedText>
      <Grid minColumnWidth={280} maxColumns={3} gap={2} style={styles.fields}>
        <TextInput
          label="Approving city id (blank = your assigned city)"
          autoCapitalize="none"
          autoCorrect={false}
          {...city}
        />
        <TextInput label="Reason for the change" {...draft.field('reason')} />
        <TextInput label="Evidence (optional)" {...draft.field('evidence')} />
      </Grid>
      {stale && (
        <InlineAlert tone="warning">
          The approved profile changed. Reopen the archetype before submitting.
        </InlineAlert>
      )}
      <ThemedText variant="bodySmall" tone="muted">
        {error ??
          `Proposed capacity basis: ${packedWords(capacityPreview(valuesOf(draft.values)))}`}
      </ThemedText>
    </SendForm>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
