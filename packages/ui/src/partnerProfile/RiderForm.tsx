import { call } from '../account/accountCalls';
import type { OnboardingFormOptions } from '../account/onboardingRecords';
import { Card } from '../components/Card';
import { SendOnEnter } from '../components/SendOnEnter';
import { Stack } from '../layout/Arrange';
import { LocationFields } from '../onboarding/place/LocationFields';
import { RiderVehicleFields } from '../onboarding/vehicles/RiderVehicleFields';
import { SaveRow } from './SaveRow';
import { type ProfileRecord, useProfileForm } from './useProfileForm';
import { useSave } from './useSave';

/** A delivery partner's details. Fields edit them by their keys. */
export type RiderProfile = ProfileRecord;

export const RIDER_PROFILE = '/delivery-partners/rider-profile';

interface Props {
  options: OnboardingFormOptions;
  profile: RiderProfile;
  onSaved: (profile: RiderProfile) => void;
  onConflict: () => void;
}

export function RiderForm({ options, profile, onSaved, onConflict }: Props) {
  const { version, vehicleType } = profile;
  const form = useProfileForm(profile);
  const { values, set } = form;
  const save = useSave(form, {
    send: () =>
      call<RiderProfile>(RIDER_PROFILE, {
        method: 'PATCH',
        body: { ...values, expectedVersion: version },
      }),
    look: () => call<RiderProfile>(RIDER_PROFILE),
    onSaved,
    onConflict,
  });
  return (
    <Card>
      <SendOnEnter onSend={save.run}>
        <Stack gap={4}>
          <RiderVehicleFields
            {...{ values, set, options }}
            guided
            profileEdit
            // A vehicle of a type that Vemora knows was approved as such.
            lockedVehicleType={
              options.vehicleTypes.find(({ value }) => value === vehicleType)?.value
            }
          />
          <LocationFields {...{ values, set, options }} multiWard testID="profile-loc" />
          <SaveRow s={save} />
        </Stack>
      </SendOnEnter>
    </Card>
  );
}
