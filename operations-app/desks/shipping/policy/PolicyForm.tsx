import { useQuery } from '@tanstack/react-query';
import { Button, Card, Grid, Section, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { saveShippingPolicy } from '../../../api/shipping/shippingPolicy';
import { amount, recordId, tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { HANDLING_FLAGS, type HandlingFlag } from '../../../desk-kit/trade/handlingFlags';
import { commaList } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { MeasurementProfilesCard } from '../measurementProfiles/MeasurementProfilesCard';
import { shippingPolicy } from '../queries';
import { Toggle } from '../Toggle';
import { policyAsSeen } from './policyAsSeen';
import { CONFIDENCE_OPTIONS, LISTING_MODE_OPTIONS, VARIABILITY_OPTIONS } from './policyOptions';
import { versionWords } from './policyWords';
import { RestoreBaselineButton } from './RestoreBaselineButton';

type Choice<Options extends readonly { value: string }[]> = Options[number]['value'];

const NEW_POLICY = {
  variability: '' as Choice<typeof VARIABILITY_OPTIONS>,
  requiredAttributes: '',
  shippingClass: '',
  listingMode: '' as Choice<typeof LISTING_MODE_OPTIONS>,
  defaultConfidence: '' as Choice<typeof CONFIDENCE_OPTIONS>,
  handlingFlags: [] as HandlingFlag[],
  relaxFlags: [] as HandlingFlag[],
  allowRelaxation: false,
  maxAutoWeightKg: '',
  maxAutoLongestCm: '',
  active: true,
};
const LIMITS = { maxAutoWeightKg: amount, maxAutoLongestCm: amount };

/**
 * A new version of one level's policy, in place of all that it set. What was typed stays when another
 * category is chosen, and is for that one then.
 */
export function PolicyForm({ categoryId }: { categoryId: string }) {
  const of = { id: categoryId || 'global', name: categoryId || 'Every category' };
  const policy = useForm(NEW_POLICY, { kinds: LIMITS, goesWith: categoryId });
  // Also for a restored baseline.
  const grounds = useForm({ cityId: '', reason: '' }, { kinds: { cityId: recordId } });
  const { cityId, reason } = grounds.values;
  const { values } = policy;
  const { allowRelaxation, active } = values;
  const { data: chain } = useQuery(shippingPolicy(categoryId));
  const save = useWrite({
    form: sentTogether(policy, grounds),
    of,
    restsOn: policyAsSeen(categoryId),
    send: (_, { still }) =>
      saveShippingPolicy(
        {
          ...values,
          ...grounds.values,
          requiredAttributes: commaList(values.requiredAttributes),
          categoryId: categoryId || null,
        },
        still,
      ),
    done: savedOrSubmitted(),
    refresh: ['shipping-policy', 'shipping-defaults-coverage'],
  });
  const target = categoryId ? 'this category' : 'every category (global)';
  return (
    <Card>
      <Section
        title={`Set the policy for ${target}`}
        description="Saving replaces everything that was set here before: enter again what is to stay."
      >
        <SendForm of={save} tone="success" label="Save policy" ready={reason !== ''}>
          <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
            <Select
              label="Listing mode"
              options={LISTING_MODE_OPTIONS}
              {...policy.choice('listingMode')}
            />
            <Select
              label="How much the package varies"
              options={VARIABILITY_OPTIONS}
              {...policy.choice('variability')}
            />
          </Grid>
          <TextInput
            label="Details the merchant must state (comma separated, e.g. size, model, capacity_litres)"
            autoCapitalize="none"
            {...policy.field('requiredAttributes')}
          />
          <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
            <TextInput
              label="Shipping class (e.g. Small, Medium, Bulky; blank = inherit)"
              {...policy.field('shippingClass')}
            />
            <Select
              label="Confidence of the size default"
              options={CONFIDENCE_OPTIONS}
              {...policy.choice('defaultConfidence')}
            />
          </Grid>
          <Flags
            caption="Handling added here"
            value={values.handlingFlags}
            onChange={(handlingFlags) => policy.set({ handlingFlags })}
          />
          <Grid minColumnWidth={160} maxColumns={2} gap={2} style={styles.fields}>
            <TextInput
              label="Measure above this weight (kg)"
              {...policy.field('maxAutoWeightKg')}
            />
            <TextInput
              label="Measure above this longest side (cm)"
              {...policy.field('maxAutoLongestCm')}
            />
          </Grid>
          <Button
            variant="secondary"
            size="sm"
            style={styles.switch}
            onPress={() => policy.set({ allowRelaxation: !allowRelaxation })}
          >
            {allowRelaxation ? 'Relaxing inherited rules: ON' : 'Relax inherited rules (off)'}
          </Button>
          {allowRelaxation && (
            <Flags
              caption="Inherited handling to remove here"
              value={values.relaxFlags}
              onChange={(relaxFlags) => policy.set({ relaxFlags })}
            />
          )}
          <Button
            variant="secondary"
            size="sm"
            style={styles.switch}
            onPress={() => policy.set({ active: !active })}
          >
            {active ? 'Policy active' : 'Policy deactivated (inherits from above)'}
          </Button>
          <Grid minColumnWidth={280} maxColumns={2} gap={2} style={styles.fields}>
            <TextInput
              label="City id (whose City Manager approves)"
              autoCapitalize="none"
              {...grounds.field('cityId')}
            />
            <TextInput
              label="Reason"
              {...grounds.field('reason')}
              // Of the buttons below, which are there for a category.
              error={categoryId ? tooShort(reason, 5) : undefined}
            />
          </Grid>
        </SendForm>
        {categoryId !== '' && (
          <>
            <RestoreBaselineButton categoryId={categoryId} grounds={grounds} />
            {/* Built afresh, or another category's sizes could be saved as this one's. */}
            <MeasurementProfilesCard key={categoryId} categoryId={categoryId} cityId={cityId} />
          </>
        )}
        {chain?.history?.map((version) => (
          <ThemedText key={version.policy_id} variant="bodySmall" tone="muted">
            {versionWords(version)}
          </ThemedText>
        ))}
      </Section>
    </Card>
  );
}

interface FlagsProps {
  caption: string;
  value: HandlingFlag[];
  onChange: (flags: HandlingFlag[]) => void;
}

const Flags = ({ caption, ...chosen }: FlagsProps) => (
  <Stack gap={2}>
    <ThemedText variant="bodySmall" tone="muted">
      {caption}
    </ThemedText>
    <Toggle label={caption} items={HANDLING_FLAGS} {...chosen} />
  </Stack>
);

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
  switch: { alignSelf: 'flex-start' },
});
