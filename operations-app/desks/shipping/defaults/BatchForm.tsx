import { Button, Grid, Row, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type DefaultsProposal,
  previewDefaultsImport,
  submitShippingDefaults,
} from '../../../api/shipping/shippingDefaults';
import { atLeast, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { SHOWS_PACKED_SIZES } from '../shared/showsPackedSizes';
import { previewWords } from './proposalRules';

/** Tries the import of the chosen proposals, and hands them in. */
export function BatchForm({ batch }: { batch: DefaultsProposal[] }) {
  const [previewed, setPreviewed] = useState<Record<string, unknown>>();
  const grounds = useForm(
    { cityId: '', reason: '' },
    { kinds: { cityId: recordId, reason: atLeast(5) }, once: ['reason'], goesWith: batch },
  );
  const { cityId, reason } = grounds.values;
  const preview = useWrite({ done: null, send: () => previewDefaultsImport(batch) });
  const submit = useWrite({
    form: grounds,
    send: () => submitShippingDefaults({ proposals: batch, cityId: cityId || undefined, reason }),
    done: savedOrSubmitted(),
    // Sizes come with the policies.
    refresh: [...SHOWS_PACKED_SIZES, 'shipping-defaults-runs'],
  });
  return (
    <>
      <ThemedText>{`${batch.length} proposals selected for the batch.`}</ThemedText>
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          disabled={batch.length === 0 || preview.busy}
          onPress={async () => {
            const done = await preview.run();
            if (done) setPreviewed(done.answer.summary);
          }}
        >
          Preview import (dry run)
        </Button>
        <Outcome of={preview} />
      </Row>
      {previewed && <ThemedText variant="bodySmall">{previewWords(previewed)}</ThemedText>}
      <SendForm
        of={submit}
        tone="success"
        label="Submit batch for approval"
        ready={batch.length > 0}
      >
        <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
          <TextInput
            label="City id (whose City Manager approves)"
            autoCapitalize="none"
            {...grounds.field('cityId')}
          />
          <TextInput label="Reason" {...grounds.field('reason')} />
        </Grid>
      </SendForm>
    </>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
