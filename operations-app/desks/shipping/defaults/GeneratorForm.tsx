import { Button, Grid, Select, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  type GeneratedDefaults,
  type GeneratorRequest,
  generateShippingDefaults,
} from '../../../api/shipping/shippingDefaults';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { commaList } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';

const SCOPES = [
  { value: 'UNRESOLVED', label: 'Only categories without a policy' },
  { value: 'ALL', label: 'All catalogue families (compare with the baseline)' },
  { value: 'SELECTED', label: 'Selected categories (regenerate)' },
] as const;

const FIRST_REQUEST = {
  scope: 'UNRESOLVED' as GeneratorRequest['scope'],
  categoryIds: '',
  useAi: true,
};

interface Props {
  onGenerated: (answer: GeneratedDefaults) => void;
}

/** Asks the service for policies and sizes that categories could have. Nothing is changed by it. */
export function GeneratorForm({ onGenerated }: Props) {
  const request = useForm(FIRST_REQUEST);
  const { scope, categoryIds, useAi } = request.values;
  const generate = useWrite({
    done: null,
    send: () => generateShippingDefaults({ scope, useAi, categoryIds: commaList(categoryIds) }),
  });
  const run = async () => {
    const done = await generate.run();
    if (done) onGenerated(done.answer);
  };
  return (
    <SendForm of={generate} label="Generate Shipping Defaults" onSend={run}>
      <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
        <Select label="Generate for" options={SCOPES} {...request.choice('scope')} />
        {scope === 'SELECTED' && (
          <TextInput
            label="Category ids (comma separated)"
            autoCapitalize="none"
            autoCorrect={false}
            {...request.field('categoryIds')}
          />
        )}
      </Grid>
      <Button
        variant="secondary"
        size="sm"
        style={styles.switch}
        onPress={() => request.set({ useAi: !useAi })}
      >
        {useAi
          ? 'AI classification for categories without a rule: ON (if configured)'
          : 'AI classification: OFF (rules only)'}
      </Button>
    </SendForm>
  );
}

const styles = StyleSheet.create({
  fields: { alignItems: 'flex-end' },
  switch: { alignSelf: 'flex-start' },
});
