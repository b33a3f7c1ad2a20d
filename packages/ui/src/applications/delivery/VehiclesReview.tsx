import type { DeliveryCompany, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Badge } from '../../components/Badge';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { type FormValues, string } from '../../onboarding/form/formValues';

interface Props {
  vehicles: readonly FormValues[];
  options: Pick<OnboardingFormOptions, 'vehicleTypes'>;
  view: DeliveryCompany | null | undefined;
}

/** The vehicles that are about to be sent, and what is missing first. */
export function VehiclesReview({ vehicles, options: { vehicleTypes }, view }: Props) {
  const describe = ({ vehicleType, plateNumber, makeModel, makeModelOther }: FormValues) =>
    [
      vehicleTypes.find(({ value }) => value === vehicleType)?.label ?? 'type not chosen',
      string(plateNumber).toUpperCase() || 'no plate',
      makeModel === 'OTHER'
        ? string(makeModelOther) || 'make/model not entered'
        : string(makeModel) || 'make/model not chosen',
    ].join(' · ');
  const areaOf = ({ key }: FormValues) => view?.vehicles?.find((saved) => saved.key === key)?.area;
  const count = vehicles.length;

  return (
    <Stack gap={3} testID="dco-review">
      <ThemedText variant="heading">Review</ThemedText>
      {vehicles.map((vehicle, index) => {
        const area = areaOf(vehicle);
        return (
          <Row key={string(vehicle.key) || `new-${index}`} wrap gap={2} justify="space-between">
            <ThemedText style={{ flexShrink: 1 }}>
              {`${index + 1}. ${describe(vehicle)}`}
            </ThemedText>
            <Badge tone={area ? 'healthy' : 'alert'}>
              {area ? `${area.city ?? ''}: ${area.wards?.join(', ') ?? ''}` : 'Area not saved'}
            </Badge>
          </Row>
        );
      })}
      <InlineAlert>
        {view?.firstProblem
          ? `Before you submit: ${view.firstProblem}`
          : `${count} vehicle${count === 1 ? '' : 's'} to send for review. Vemora checks each vehicle.`}
      </InlineAlert>
    </Stack>
  );
}
