import { Card, Grid, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput as NativeTextInput } from 'react-native';
import {
  type PlatformMeasurementChange,
  type ProductMeasurements,
  savePlatformMeasurement,
} from '../../../api/pricing/measurements';
import type { CategoryMeasurement } from '../../../api/shipping/categoryMeasurements';
import type { PackedSize } from '../../../api/shipping/shippingPolicy';
import { numberText, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useUnsentStays } from '../../../desk-kit/form/useUnsentStays';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { measurementProfiles } from '../../shipping/shared/measurementProfiles';
import { SHOWS_PACKED_SIZES } from '../../shipping/shared/showsPackedSizes';
import { productMeasurements } from '../queries';
import { usedNowWords, versionWords } from './measurementWords';

/** What the values are for, and whose City Manager approves them. */
export type MeasurementTarget = Pick<PlatformMeasurementChange, 'scope' | 'targetId' | 'cityId'>;

const NOTHING_YET: MeasurementTarget = { scope: 'PRODUCT', targetId: '', cityId: '' };

const SCOPES = [
  { value: 'PRODUCT', label: 'A product' },
  { value: 'SUBCATEGORY', label: 'A subcategory (default)' },
  { value: 'CATEGORY', label: 'A category (default)' },
] as const;

const textsOf = (stored: PackedSize | undefined) => ({
  weightKg: String(stored?.weight_kg ?? ''),
  lengthCm: String(stored?.length_cm ?? ''),
  widthCm: String(stored?.width_cm ?? ''),
  heightCm: String(stored?.height_cm ?? ''),
  reason: '',
  evidence: '',
});
const NUMBERS = {
  weightKg: numberText,
  lengthCm: numberText,
  widthCm: numberText,
  heightCm: numberText,
};

const ofTheProduct = ({ platform }: ProductMeasurements) =>
  platform.find(({ superseded_at }) => !superseded_at);
const ofTheWhole = (category: { open: CategoryMeasurement[] } | undefined) =>
  category?.open.find(({ profile_key }) => !profile_key);

/** For the alerts above it. */
export interface MeasurementHandle {
  measure: (about: Partial<MeasurementTarget>) => void;
}

/** The platform's own weight and size of a product, or the default of a category. */
export function PlatformMeasurementForm({ ref }: { ref: Ref<MeasurementHandle> }) {
  const target = useForm(NOTHING_YET, { kinds: { targetId: recordId, cityId: recordId } });
  const firstValue = useRef<NativeTextInput>(null);
  const { scope, targetId } = target.values;
  const ofProduct = scope === 'PRODUCT';
  const current = useRead(productMeasurements(ofProduct ? targetId : ''));
  const sizes = useRead(measurementProfiles(ofProduct ? '' : targetId));
  const stored = ofProduct ? current.data && ofTheProduct(current.data) : ofTheWhole(sizes.data);
  const of = { id: `${scope} ${targetId}`, name: targetId };
  const measured = useForm(textsOf(stored), {
    kinds: NUMBERS,
    once: ['reason', 'evidence'],
    goesWith: target.values,
  });
  useUnsentStays(measured, of.id);
  const save = useWrite({
    form: measured,
    of,
    done: savedOrSubmitted(),
    restsOn: ofProduct
      ? asSeen(productMeasurements(targetId), ofTheProduct)
      : asSeen(measurementProfiles(targetId), ofTheWhole),
    send: (_, { still }) =>
      savePlatformMeasurement({ ...target.values, ...measured.values }, still),
    refresh: SHOWS_PACKED_SIZES,
  });
  /** The values were sent for a product, and haven't gone through. */
  const [tried, setTried] = useState(false);
  const send = async () => {
    setTried(true);
    if (await save.run()) setTried(false);
  };
  useImperativeHandle(ref, () => ({
    measure: (about) => {
      // They aren't meant for another one. Who only corrects a typed id goes on with them.
      if (tried && about.targetId !== targetId) {
        measured.reset();
        setTried(false);
      }
      target.fill(about);
      // The form stands below the list, mostly out of sight.
      firstValue.current?.focus();
    },
  }));
  return (
    <Card>
      <Section title="Platform measurement">
        <SendForm
          of={save}
          label="Save"
          ready={(ofProduct ? current : sizes).data !== undefined}
          onSend={send}
        >
          <Grid minColumnWidth={240} maxColumns={2} gap={2}>
            <Select label="For" options={SCOPES} {...target.choice('scope')} disabled={save.busy} />
            <TextInput
              label={ofProduct ? 'Product id' : 'Category id'}
              autoCapitalize="none"
              autoCorrect={false}
              {...target.field('targetId')}
              editable={!save.busy}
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
            <TextInput label="Reason" {...measured.field('reason')} />
            <TextInput label="Evidence (optional)" {...measured.field('evidence')} />
          </Grid>
          <FailedReadNotice of={sizes} title="Could not load the current values." compact />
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
