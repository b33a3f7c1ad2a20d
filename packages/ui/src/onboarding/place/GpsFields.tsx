import { accountKitConfig } from '../../account/accountKit';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { PlacePicker } from '../../map/PlacePicker';
import type { FormFields } from '../form/formValues';
import { sixDecimals, storedPoint } from './storedPoint';

interface Props extends FormFields {
  /** What stands at the place: "merchant", "restaurant", "farm"… */
  what?: string;
  testID?: string;
  /** The plain words for owners of pickup points. */
  plainPudo?: boolean;
}

/** A place on the map, which counts once somebody said that it is the right one. */
export function GpsFields({
  values,
  set,
  what = 'merchant',
  testID = 'gps',
  plainPudo = false,
}: Props) {
  const point = storedPoint(values);
  return (
    <Stack gap={3} testID={testID}>
      <ThemedText variant="subheading">
        {plainPudo ? 'Where is your pickup point?' : `Where is your ${what}?`}
      </ThemedText>
      <PlacePicker
        value={point}
        locate={accountKitConfig().currentLocation}
        currentLabel="I am here"
        onChange={({ latitude, longitude }) => {
          set('latitude', sixDecimals(latitude));
          set('longitude', sixDecimals(longitude));
          set('locationConfirmed', false);
        }}
        testID={testID}
      />
      {point && values.locationConfirmed === true && (
        <Badge tone="healthy" icon="check-circle" testID={`${testID}-confirmed`}>
          Place confirmed
        </Badge>
      )}
      {point && values.locationConfirmed !== true && (
        <Button
          size="lg"
          block
          icon="check"
          onPress={() => set('locationConfirmed', true)}
          testID={`${testID}-confirm`}
        >
          Yes, this is the place
        </Button>
      )}
    </Stack>
  );
}
