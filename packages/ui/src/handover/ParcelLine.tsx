import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { type BuildIntake, type HandoverParcel, PARCEL_STATUS_LABEL } from './handoverRecords';

const BUILD_HANDLING_FLAG_LABELS: Record<string, string> = {
  HEAVY_EQUIPMENT: 'Heavy equipment',
  OVERSIZED: 'Long or large items',
  FRAGILE: 'Handle with care',
  NON_STACKABLE: 'Do not stack',
  UPRIGHT: 'Keep upright',
  LIQUID: 'Contains liquid',
  TEMPERATURE_SENSITIVE: 'Protect from heat',
  FOOD: 'Contains food',
  SPECIAL: 'Ask Vemora about special handling',
};

const isMeasured = (value: number | null | undefined) => value !== undefined && value !== null;

const measured = (value: number | null | undefined, unit: string) =>
  isMeasured(value) ? `${value} ${unit}` : 'Unknown';

/** Whose parcel it is, what is in it and where it is. */
export function ParcelLine({ parcel }: { parcel: HandoverParcel | null | undefined }) {
  if (!parcel) return null;
  const goods = parcel.items.map(({ quantity, name }) => `${quantity}× ${name}`).join(', ');
  return (
    <Stack gap={1} style={{ flexShrink: 1 }}>
      <ThemedText variant="subheading">
        {parcel.merchant} · Ref {parcel.leg_reference_code}
      </ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {goods} · {PARCEL_STATUS_LABEL[parcel.status] ?? parcel.status}
      </ThemedText>
      {parcel.build_intake && <BuildIntakeLines {...parcel.build_intake} />}
    </Stack>
  );
}

const BuildIntakeLines = ({ weightKg, longestCm, heaviestKg, flags, refusal }: BuildIntake) => (
  <>
    <ThemedText variant="bodySmall">Building materials · whole parcel</ThemedText>
    <ThemedText variant="bodySmall">
      Weight: {measured(weightKg, 'kg')} · Longest item: {measured(longestCm, 'cm')}
    </ThemedText>
    {isMeasured(heaviestKg) && (
      <ThemedText variant="bodySmall">Heaviest item: {heaviestKg} kg</ThemedText>
    )}
    {flags.map(
      (flag) =>
        BUILD_HANDLING_FLAG_LABELS[flag] && (
          <ThemedText key={flag} variant="label">
            {BUILD_HANDLING_FLAG_LABELS[flag]}
          </ThemedText>
        ),
    )}
    {refusal ? (
      <InlineAlert tone="alert">{refusal}</InlineAlert>
    ) : (
      <ThemedText variant="bodySmall">
        Check the actual load and storage space before receiving.
      </ThemedText>
    )}
  </>
);
