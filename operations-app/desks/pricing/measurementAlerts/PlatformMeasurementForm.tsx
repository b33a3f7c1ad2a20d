import { Card, Grid, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import type { RefObject } from 'react';
import type { TextInput as NativeTextInput } from 'react-native';
import {
  type PlatformMeasurementChange,
  savePlatformMeasurement,
} from '../../../api/pricing/measurements';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { SHOWS_PACKED_SIZES } from '../../shipping/shared/showsPackedSizes';
import { numberText } from '../numberText';
import { productMeasurements } from '../queries';
import { usedNowWords, versionWords } from './measurementWords';

/** What the values are for, and whose City Manager approves them. */
export type MeasurementTarget = Pick<PlatformMeasurementChange, 'scope' | 'targetId' | 'cityId'>;

const SCOPES = [
  { value: 'PRODUCT', label: 'A product' },
  { value: 'SUBCATEGORY', label: 'A subcategory (default)' },
  { value: 'CATEGORY', label: 'A category (default)' },
] as const;

const NO_VALUES = { weightKg: '', lengthCm: '', widthCm: '', heightCm: '' };
const NUMBERS = {
  weightKg: numberText,
  lengthCm: numberText,
  widthCm: numberText,
  heightCm: numberText,
};

interface Props {
  target: Form<MeasurementTarget, object>;
  /** The target that was last taken from an alert. */
  picked: string;
  firstValue: RefObject<NativeTextInput | null>;
}

/** The platform's own weight and size of a product, or the default of a category. */
export function PlatformMeasurementForm({ target, picked, firstValue }: Props) {
  const { scope, targetId } = target.values;
  const ofProduct = scope === 'PRODUCT';
  // What was measured of one product says nothing of the next; a typed id may only be corrected.
  const measured = useForm(NO_VALUES, { of: picked, kinds: NUMBERS });
  const grounds = useForm({ reason: '', evidence: '' });
  const current = useRead(productMeasurements(ofProduct ? targetId : ''));
  const save = useWrite({
    form: sentTogether(measured, grounds, target),
    done: savedOrSubmitted(),
    of: { id: targetId, name: targetId },
    restsOn: ofProduct
      ? asSeen(productMeasurements(targetId), ({ platform }) =>
          platform.filter(({ superseded_at }) => !superseded_at),
        )
      : undefined,
    send: (_, { still }) =>
      savePlatformMeasurement(
        { ...target.values, ...measured.values, ...grounds.values },
        // What is stored for a category isn't shown here: what was typed takes its place.
        ofProduct ? still : 'one value',
      ),
    refresh: SHOWS_PACKED_SIZES,
  });
  return (
    <Card>
      <Section title="Platform measurement">
        <SendForm of={save} label="Save" ready={targetId.trim() !== ''}>
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <Select label="For" options={SCOPES} {...target.choice('scope')} />
            <TextInput
              label={ofProduct ? 'Product id' : 'Category id'}
              autoCapitalize="none"
              autoCorrect={false}
              {...target.field('targetId')}
            />
            <TextInput
              label="City id (whose City Manager approves)"
              autoCapitalize="none"
              {...target.field('cityId')}
            />
            <TextInput
              ref={firstValue}
              label="Packed weight (kg)"
              {...measured.field('weightKg')}
            />
          </Grid>
          <Grid minColumnWidth={90} maxColumns={3} gap={2}>
            <TextInput label="Length (cm)" {...measured.field('lengthCm')} />
            <TextInput label="Width (cm)" {...measured.field('widthCm')} />
            <TextInput label="Height (cm)" {...measured.field('heightCm')} />
          </Grid>
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <TextInput label="Reason" {...grounds.field('reason')} />
            <TextInput label="Evidence (optional)" {...grounds.field('evidence')} />
          </Grid>
          <DeskRead of={current} compact errorTitle="Could not load the current values.">
            {({ resolvedForListingsWithoutOwnValues: used, platform }) => (
              <>
                {used && <ThemedText variant="bodySmall">{usedNowWords(used)}</ThemedText>}
                {platform.map((value) => (
                  <ThemedText key={value.measurement_id} variant="bodySmall" tone="muted">
                    {versionWords(value)}
                  </ThemedText>
                ))}
              </>
            )}
          </DeskRead>
        </SendForm>
      </Section>
    </Card>
  );
}
