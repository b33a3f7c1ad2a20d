import { useRef } from 'react';
import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { ThemedText } from '../../components/Text';
import { Divider, Row, Stack } from '../../layout/Arrange';
import { type FormFields, string } from '../../onboarding/form/formValues';
import { useFormRows } from '../../onboarding/form/useFormRows';
import { LocationFields } from '../../onboarding/place/LocationFields';
import { RiderVehicleFields } from '../../onboarding/vehicles/RiderVehicleFields';

const MOST = 100;

interface Props extends FormFields {
  options: OnboardingFormOptions;
  /** How many must stay. */
  fewest: number;
  /** Asks step by step, with pictures of the vehicles. */
  guided: boolean;
}

/** The vehicles of a company, and where each will work. */
export function CompanyVehicles({ options, fewest, guided, ...form }: Props) {
  const { rows, change, remove, fieldsOf } = useFormRows(form, 'vehicles');
  const keysMade = useRef(0);

  const add = () =>
    change((now) => {
      let key: string;
      do {
        // The time alone is the same for two that are added at once.
        keysMade.current += 1;
        key = `v${Date.now().toString(36)}${keysMade.current.toString(36)}`;
      } while (now.some((vehicle) => vehicle.key === key));
      return [...now, { key }];
    });

  return (
    <Stack testID="dco-vehicles">
      <Stack gap={1}>
        <ThemedText variant="heading">{`Vehicles (${rows.length})`}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          Assign approved delivery partners to vehicles after approval.
        </ThemedText>
      </Stack>
      {rows.map((vehicle, index) => (
        <Vehicle
          key={string(vehicle.key) || `new-${index}`}
          {...fieldsOf(index)}
          index={index}
          options={options}
          guided={guided}
          onRemove={rows.length > fewest ? () => remove(index) : undefined}
        />
      ))}
      <Button
        variant="secondary"
        icon="plus"
        disabled={rows.length >= MOST}
        onPress={add}
        testID="dco-veh-add"
      >
        Add another vehicle
      </Button>
    </Stack>
  );
}

interface VehicleProps extends FormFields {
  /** Counted from 0. */
  index: number;
  options: OnboardingFormOptions;
  guided: boolean;
  /** Missing where the company can't do without it. */
  onRemove: (() => void) | undefined;
}

function Vehicle({ index, options, guided, onRemove, ...form }: VehicleProps) {
  const { vehicleId, plateNumber } = form.values;
  const testID = `dco-veh-${index}`;
  const plate = string(plateNumber).toUpperCase();
  return (
    <Stack gap={3} testID={testID}>
      <Divider />
      <Row justify="space-between">
        <ThemedText variant="subheading" style={{ flexShrink: 1 }}>
          {`${vehicleId ? 'Change to vehicle' : 'Vehicle'} ${index + 1}${plate && ` - ${plate}`}`}
        </ThemedText>
        {onRemove && (
          <Button
            size="sm"
            variant="secondary"
            accessibilityLabel={`Remove vehicle ${index + 1}`}
            onPress={onRemove}
            testID={`${testID}-remove`}
          >
            Remove
          </Button>
        )}
      </Row>
      <RiderVehicleFields {...form} options={options} guided={guided} testID={testID} />
      <LocationFields
        {...form}
        options={options}
        multiWard
        hideSingleCountry={guided}
        testID={`${testID}-loc`}
      />
    </Stack>
  );
}
